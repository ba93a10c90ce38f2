/*
 * Turns typed values into text and stores them in one section of an IniFile that the caller owns
 * and must keep alive. The overloads of field() for numbers and optionals end in the one for
 * strings, which calls set(). A list becomes a count in this section, and the layout then writes
 * each item, either into a section of its own or under keys that it numbers itself.
 */
#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "chart/elements/IChartElement.h"
#include "core/ini/IniFile.h"
#include "core/text/Strings.h"

// Degrees with nine significant digits, which is a tenth of a metre.
std::string formatDegrees(double degrees);

// Writes an element's fields into a section of its form. The operations are those of FormReader.
class FormWriter {
 public:
  // Writes into the element's own section, and names the type there.
  FormWriter(IniFile& form, IChartElement::Type type);

  void field(const std::string& key, const std::string& text) const { form.set(section, key, text); }
  template <class Number>
  void field(const std::string& key, Number number) const {
    if constexpr (std::is_floating_point_v<Number>)
      field(key, convertToString<double>(number));
    else
      field(key, std::to_string(+number));
  }
  template <class Number>
  void field(const std::string& key, const std::optional<Number>& number) const {
    // An empty optional still writes its key, with empty text.
    number ? field(key, *number) : field(key, std::string());
  }
  template <class Stored, class Number>
  void unless(const std::string& key, Stored none, const std::optional<Number>& value) const {
    field(key, value ? Stored(*value) : none);
  }
  template <class Choice>
  void choice(const std::string& key, Choice value, std::span<const std::string_view> names,
              Choice otherwise) const {
    // The cast turns a negative value into a huge one, so one comparison covers both ends: with
    // three names, -1 and 3 both give names[otherwise]. `otherwise` isn't checked itself and must
    // be in range.
    field(key, std::string(names[std::size_t(std::size_t(value) < names.size() ? value : otherwise)]));
  }
  void position(const std::optional<ChartPosition>& position, const std::string& longKey = "Long",
                const std::string& latKey = "Lat") const;

  // Removes the sections that the form held before.
  template <class Items, class Layout>
  void sections(const std::string& countKey, const std::string& name, const Items& items,
                Layout layOutItem) const {
    // This comes first because it is handed countKey, which holds the old count until the next
    // line overwrites it.
    removeSections(countKey, name);
    field(countKey, items.size());
    int i = 0;
    // Two items named "Light" go to Light0 and Light1, whatever this writer's own section is.
    for (const auto& item : items) layOutItem(FormWriter(form, name + std::to_string(i++)), item);
  }
  void positions(const std::string& countKey, const std::string& name,
                 const std::vector<ChartPosition>& line) const;
  template <class Item, class FirstKey, class Layout>
  void numbered(const std::string& countKey, const std::vector<Item>& items, FirstKey,
                Layout layOutItem) const {
    field(countKey, items.size());
    for (std::size_t i = 0; i < items.size(); ++i) layOutItem(int(i), items[i]);
  }

 private:
  FormWriter(IniFile& form, std::string section) : form(form), section(std::move(section)) {}
  void removeSections(const std::string& countKey, const std::string& name) const;

  IniFile& form;
  std::string section;
};
