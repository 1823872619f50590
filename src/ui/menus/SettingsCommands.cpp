#include "ui/menus/SettingsCommands.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "catalog/jobs/PreviewManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/UserPrompt.h"
#include "core/settings/Globals.h"
#include "settings/files/DefaultSettings.h"
#include "settings/model/Settings.h"
#include "ui/desk/Desk.h"

SettingsCommands::SettingsCommands(QObject *parent)
    : QObject(parent)
{
    ActionTable &actions = Desk::the().actions;
    Commander *const commander = Commander::the();
    actions.connect(ActionTable::CopySettings, commander, &Commander::copySettings);
    actions.connect(ActionTable::PasteSettings, commander, [commander] { commander->pasteSettings(); });
    actions.connect(ActionTable::PasteToActive, commander, &Commander::pasteSettingsHot);
    actions.connect(ActionTable::RebuildPreviews, this, &SettingsCommands::rebuildPreviews);
    actions.connect(ActionTable::SaveRawDefault, this, [this] { saveDefaultSettings(false); });
    actions.connect(ActionTable::SaveRenderedDefault, this, [this] { saveDefaultSettings(false); });
    actions.connect(ActionTable::SaveCameraDefault, this, [this] { saveDefaultSettings(true); });
}

void SettingsCommands::rebuildPreviews()
{
    const QList<DbID> photos = Commander::the()->selection().selectedDbIDs();
    if (!photos.isEmpty())
        m_chores.run([photos] { CatalogTables::instance().importPreviewTable.addVersions(photos, true); }, [] { PreviewManager::instance()->doPreviewAdded(); });
}

/// What the user has changed, but for what belongs to this one photo.
static Settings adjustmentsOf(const OptionList &photo)
{
    OptionList untouched = *globals->defaultOptionsNoMeta;
    untouched.copyImageSpecificData(&photo);
    Settings settings(true);
    const OptionTable &table = *OptionList::s_table;
    for (int slot = 0; slot < table.count(); ++slot) {
        const OptionDefinition &option = *table.definition(slot);
        bool isHeld = false, isKnown = false;
        const QVariant value = photo.getValue(option.id, option.owner, isHeld), before = untouched.getValue(option.id, option.owner, isKnown);
        if (isHeld && isKnown && value != before && !(option.flags & (OptionNotInPresets | OptionInternal)))
            settings.mainLayer()->options->setValue(option.id, option.owner, value);
    }
    return settings;
}

void SettingsCommands::saveDefaultSettings(bool perCamera)
{
    const EditedPhoto &photo = Desk::the().photo;
    const SettingsLayer *const main = photo.settings() ? photo.settings()->mainLayer() : nullptr;
    if (!main || !main->options)
        return;
    const BString name = defaultsName(photo.version()->imageMaster()->cameraReaderAsset(), perCamera);
    const QString which = perCamera ? tr("all raw files of this camera") : photo.isRaw() ? tr("all raw files") : tr("all JPEG and TIFF files");
    if (name.isEmpty()
        || !UserPrompt::the().confirm(tr("Save Default Settings"), QStringLiteral("saveDefaultSettings"),
                                      tr("From now on, %1 that you add begin with the adjustments of this photo.").arg(which), tr("Save")))
        return;
    const Settings settings = adjustmentsOf(*main->options);
    if (saveDefaults(&settings, name) == 0)
        Commander::the()->showMessage(tr("Saved default settings ") + name, 1.0, false);
    else
        Commander::the()->showMessage(tr("Save default settings was unsuccessful for ") + name, 5.0, true);
}
