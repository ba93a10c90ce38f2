#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "core/ini/IniFile.h"
#include "core/math/ChartPosition.h"
#include "core/text/Strings.h"

// Fills an element's fields from a section of its form. What is missing or no number reads as 0 or empty, a
// number beyond its field's range as the nearest within.
//
// FormWriter has the same operations, so that an element states its keys once, for both.
class FormReader {
 public:
  explicit FormReader(const IniFile& form, std::string section = "")
      : form(form), section(std::move(section)) {}

  void field(const std::string& key, std::string& text) const { text = get(key); }
  void field(const std::string& key, bool& flag) const { flag = convertStringTo<int>(get(key)) != 0; }
  void field(const std::string& key, std::uint64_t& number) const;
  template <class Number>
  void field(const std::string& key, Number& number) const {
    if constexpr (std::is_enum_v<Number>)
      number = Number(read<std::underlying_type_t<Number>>(key));
    else
      number = read<Number>(key);
  }
  // An empty value stands for none.
  template <class Number>
  void field(const std::string& key, std::optional<Number>& number) const {
    number = get(key).empty() ? std::nullopt : std::optional(read<Number>(key));
  }
  // The number `none` stands for a missing value.
  template <class Stored, class Number>
  void unless(const std::string& key, Stored none, std::optional<Number>& value) const {
    const Stored number = read<Stored>(key);
    value = number == none ? std::nullopt : std::optional<Number>(number);
  }
  // The value is the place of its name in the list.
  template <class Choice>
  void choice(const std::string& key, Choice& value, std::span<const std::string_view> names,
              Choice otherwise) const {
    const auto name = std::ranges::find(names, get(key));
    value = name == names.end() ? otherwise : Choice(name - names.begin());
  }
  void position(ChartPosition& position, const std::string& longKey = "Long",
                const std::string& latKey = "Lat") const;
  void position(std::optional<ChartPosition>& position, const std::string& longKey,
                const std::string& latKey) const;

  // Each item has a section, named by its place. The count is believed as far as there are such sections.
  template <class Item, class Layout>
  void sections(const std::string& countKey, const std::string& name, std::vector<Item>& items,
                Layout layOutItem) const {
    items.assign(countSections(countKey, name), Item());
    for (std::size_t i = 0; i < items.size(); ++i)
      layOutItem(FormReader(form, name + std::to_string(i)), items[i]);
  }
  void positions(const std::string& countKey, const std::string& name,
                 std::vector<ChartPosition>& line) const;
  // Each item has keys in this section. The count is believed as far as each has its first key.
  template <class Item, class FirstKey, class Layout>
  void numbered(const std::string& countKey, std::vector<Item>& items, FirstKey firstKeyOf,
                Layout layOutItem) const {
    items.clear();
    const int count = read<int>(countKey);
    for (int i = 0; i < count && form.isAvailable(section, firstKeyOf(i)); ++i)
      layOutItem(i, items.emplace_back());
  }

 private:
  const std::string& get(const std::string& key) const { return form.get(section, key); }
  template <class Number>
  Number read(const std::string& key) const {
    using Limits = std::numeric_limits<Number>;
    return Number(std::clamp<double>(convertStringTo<double>(get(key)), Limits::lowest(), Limits::max()));
  }
  std::size_t countSections(const std::string& countKey, const std::string& name) const;

  const IniFile& form;
  std::string section;
};
