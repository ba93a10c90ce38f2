/*
 * Makes a fix the current one if the subfilters agree, or if their refusals have gone on too long.
 * The first fix, and one at exactly the current place, pass without being shown to them.
 */
#include "ahrs/fusion/gnss/GPS_Filter.h"

#include <algorithm>

#include "ahrs/fusion/gnss/Fixes.h"
#include "ahrs/fusion/gnss/IGPS_Subfilter.h"

GPS_Filter::GPS_Filter() = default;
GPS_Filter::~GPS_Filter() = default;

void GPS_Filter::addSubFilter(std::unique_ptr<IGPS_Subfilter> subfilter) {
  subfilters.push_back(std::move(subfilter));
}

GPS_Filter::FilterResult GPS_Filter::filter(const GPS_Data& fix, double now) {
  constexpr double patience = 3.5;  // seconds
  if (current && !isSamePlace(fix, *current)) {
    if (fix.timeStamp == current->timeStamp) return DUPLICATE;
    // A refused fix that comes again gets the same answer, without a second call that would upset
    // the period a subfilter measures between calls.
    if (fix.timeStamp == lastRejectedStamp) return REJECTED;
    if (!std::ranges::all_of(subfilters,
                             [&](const auto& subfilter) { return subfilter->accept(now, fix); })) {
      // After a pass at 10 s, a misfit at 13.4 s is refused, while one at 13.5 s resets the
      // subfilters and is accepted.
      if (lastAcceptance && now - *lastAcceptance < patience) {
        lastRejectedStamp = fix.timeStamp;
        return REJECTED;
      }
      resetSubfilters();
    }
    lastAcceptance = now;
  }
  current = fix;
  return ACCEPTED;
}

GPS_Filter::QualityRating GPS_Filter::getGPSQualityRating() const {
  QualityRating worst = GOOD;
  // `std::min` relies on the order in which the ratings are declared.
  for (const auto& subfilter : subfilters) worst = std::min(worst, subfilter->getGPSQualityRating());
  return worst;
}

void GPS_Filter::reset() {
  current.reset();
  lastAcceptance.reset();
  lastRejectedStamp.reset();
  resetSubfilters();
}

void GPS_Filter::resetSubfilters() {
  for (const auto& subfilter : subfilters) subfilter->reset();
}
