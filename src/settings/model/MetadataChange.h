#pragma once

#include "settings/model/Settings.h"

/// Whether a change sets or takes back options that are filed in the metadata tree, as ratings and keywords are. Nothing is known of
/// a null one, so that may.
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
