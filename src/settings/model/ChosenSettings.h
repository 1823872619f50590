#pragma once

#include "settings/model/Settings.h"

#include <functional>

/// Returns the chosen options of a photo's main layer, to be applied to others. Options that only have a meaning
/// together are copied together: a white balance, a crop, the points of the curves. Metadata that the photo doesn't
/// have is left out, unless `withBlanks` is set, as for callers that only need to know the choice.
///
///     const auto isExposure = [](const OptionDefinition &option) { return option.groupKey == "Exposure"; };
///     const Settings copied = copyChosen(photo, isExposure);
Settings copyChosen(const Settings &from, const std::function<bool(const OptionDefinition &)> &isChosen, bool withBlanks = false);

/// True if the user may choose the option for presets and copies.
bool isOffered(const OptionDefinition &option);

/// Removes the red eyes of the photo from which a preset was made. Older presets and defaults contain them.
void removeRedeyes(Settings &preset);

/// Returns groups of options that only have a meaning together, by name.
const QList<QStringList> &companions();
