#pragma once

#include "settings/model/Settings.h"

#include <functional>

/// The chosen options of a photo's main layer, to be given to others. What only makes sense as a whole comes whole: a white balance,
/// a crop, the points of the curves. Metadata that the photo hasn't got is left out, unless only the choice counts.
///
///     const Settings copied = copyChosen(photo, [](const OptionDefinition &option) { return option.groupKey == "Exposure"; });
Settings copyChosen(const Settings &from, const std::function<bool(const OptionDefinition &)> &isChosen, bool withBlanks = false);

/// Whether a user may choose it for presets and copies.
bool isOffered(const OptionDefinition &option);

/// Older presets and defaults hold the red eyes of the photo that they were made from.
void removeRedeyes(Settings &preset);

/// Options that only mean something together, by name.
const QList<QStringList> &companions();
