#pragma once

#include "settings/model/Settings.h"

/// True if a change sets or removes options that are filed in the metadata tree, such as ratings and keywords. Also
/// true for null, which stands for an unknown change.
inline bool changesMetadata(const Settings *change)
{
    const SettingsLayer *const main = change ? change->mainLayer() : nullptr;
    const auto isFiled = [](const std::optional<OptionList> &options) {
        unsigned any = 0, none = 0;
        if (options)
            options->flagsPresent(any, none);
        return (any & OptionIsBrowsable) != 0;
    };
    return main ? isFiled(main->options) || isFiled(main->removedOptions) : !change;
}
