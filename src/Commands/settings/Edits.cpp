#include "Commands/settings/Edits.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAllocator.h"
#include "Commands/Commander.h"
#include "Commands/settings/SettingsChangedCmd.h"
#include "Commands/settings/ToolEdits.h"
#include "settings/store/SettingsAsset.h"

#include <QCoreApplication>

/// Removes the options that only the main layer can have, and returns them.
static OptionList takeGlobalOptions(OptionList &options)
{
    OptionList global;
    for (int slot = 0; slot < options.table()->count(); ++slot) {
        const OptionDefinition &option = *options.table()->definition(slot);
        if (!options.contains(slot) || !(option.flags & (OptionNotLayered | OptionGlobal)))
            continue;
        bool found = false;
        global.setValue(option.id, option.owner, options.getValue(option.id, option.owner, found));
        options.clear(option.id, option.owner);
    }
    return global;
}

bool ChosenPhoto::refusesEdits(const SettingsLayer &layer)
{
    if (!layer.enabled())
        Commander::the()->showMessage(QCoreApplication::translate("ImageItem", "This layer is switched off."), 3, true);
    return !layer.enabled();
}

/// Returns the change that `edit` makes in the layer that the user adjusts. Without layers if it changes nothing.
static Settings changeOfLayer(const AssetPtr<VersionAsset> &photo, const std::function<void(const Settings &, OptionList &)> &edit)
{
    Settings change;
    const std::shared_ptr<const Settings> settings = photo ? photo->settingsAsset()->settings() : nullptr;
    const SettingsLayer *const current = settings ? settings->adjustedLayer() : nullptr;
    if (!current)
        return change;
    OptionList options;
    edit(*settings, options);
    photo->doDependencies(&options);
    OptionList global = current->id == SettingsLayer::mainID ? std::exchange(options, OptionList()) : takeGlobalOptions(options);
    if (options.count() && ChosenPhoto::refusesEdits(*current))
        options = OptionList(); // options for the whole photo are changed all the same
    const auto add = [&](const OptionList &changed, const SettingsLayer &layer) {
        if (!changed.count())
            return;
        SettingsLayer changedLayer(changed, layer.id, layer.position);
        changedLayer.keepsEnabled = true;
        change.addLayer(changedLayer);
    };
    add(global, *settings->mainLayer());
    add(options, *current);
    change.curLayer = settings->curLayer;
    return change;
}

DbID ChosenPhoto::id()
{
    const DbID selected = Commander::the()->selection().shownId();
    const AssetPtr<VersionAsset> hot = Commander::the()->hotness();
    return selected.isValid() || !hot ? selected : hot->dbId();
}

bool Edits::layer(const QString &text, const std::function<void(OptionList &)> &edit)
{
    const AssetPtr<VersionAsset> photo = Commander::the()->hotness();
    const Settings change = changeOfLayer(photo, [&edit](const Settings &, OptionList &options) { edit(options); });
    return !change.layersByID.empty() && Commander::the()->push(new SettingsChangedCmd({photo->dbId()}, change, text));
}

Settings Edits::resetOfLayer(const SettingsLayer &layer, const QStringList &options)
{
    Settings change;
    SettingsLayer reset(OptionList(), layer.id, layer.position);
    reset.keepsEnabled = true;
    reset.removedOptions.emplace();
    for (const QString &name : options)
        if (const OptionDefinition *const option = ToolEdits::findOption(name); option && layer.options && layer.options->contains(option->id, option->owner))
            reset.removedOptions->add(option->id, option->owner);
    if (reset.removedOptions->count())
        change.addLayer(reset, layer.position);
    change.curLayer = layer.id;
    return change;
}

bool ChosenPhoto::editLayer(const QString &text, const std::function<void(const Settings &, const VersionAsset &, OptionList &)> &edit, const QStringList &reset)
{
    const DbID photo = id();
    const auto change = [photo, edit, reset] {
        const AssetPtr<VersionAsset> version = VersionAllocator::instance()->livingAsset(photo);
        const std::shared_ptr<const Settings> settings = version ? version->settingsAsset()->settings() : nullptr;
        const SettingsLayer *const layer = settings ? settings->adjustedLayer() : nullptr;
        if (layer && layer->id != SettingsLayer::mainID && !reset.isEmpty())
            return refusesEdits(*layer) ? Settings() : Edits::resetOfLayer(*layer, reset);
        return changeOfLayer(version, [&](const Settings &now, OptionList &options) { edit(now, *version, options); });
    };
    return photo.isValid() && Commander::the()->push(new SettingsChangedCmd(photo, change, text));
}

bool Edits::mainLayer(const QString &text, const std::function<void(OptionList &)> &edit)
{
    const AssetPtr<VersionAsset> photo = Commander::the()->hotness();
    OptionList options;
    edit(options);
    if (!photo || !options.count())
        return false;
    photo->doDependencies(&options);
    Settings change;
    SettingsLayer layer(options, SettingsLayer::mainID, 0);
    layer.keepsEnabled = true;
    change.addLayer(layer);
    change.adjustsCrop = options.contains(Options::cropon); // undo then fits the picture into the view again
    return Commander::the()->push(new SettingsChangedCmd({photo->dbId()}, change, text));
}

void Edits::beginStep()
{
    if (const AssetPtr<VersionAsset> photo = Commander::the()->hotness())
        photo->settingsAsset()->closeCurrentHistory();
}
