#include "ui/menus/SettingsCommands.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "catalog/jobs/PreviewManager.h"
#include "catalog/tables/CatalogTables.h"
#include "settings/files/CopiedSettings.h"
#include "settings/files/DefaultSettings.h"
#include "ui/desk/Desk.h"
#include "ui/dialogs/settings/CSettingsTreeDialog.h"
#include "ui/widgets/colour/SoftProofingMenu.h"

SettingsCommands::SettingsCommands(QObject *parent)
    : QObject(parent)
{
    ActionTable &actions = Desk::instance().actions;
    Commander *const commander = Commander::the();
    actions.connect(ActionTable::CopySettings, commander, [commander] {
        Desk::finishTyping(); // leaves the text field, because the next shortcut may paste settings
        commander->copySettings();
    });
    const auto withDialog = [&](ActionTable::Actions id, const std::function<void()> &open) {
        actions.connect(id, this, [this, open] { CSettingsTreeDialog::afterTyping(this, open); });
    };
    withDialog(ActionTable::CopySelectiveSettings, [this] { copySelectiveSettings(); });
    actions.connect(ActionTable::PasteSettings, commander, [commander] { commander->pasteSettings(); });
    actions.connect(ActionTable::PasteToActive, commander, &Commander::pasteSettingsHot);
    SoftProofingMenu::connectAction(this);
    actions.connect(ActionTable::RebuildPreviews, this, &SettingsCommands::rebuildPreviews);
    withDialog(ActionTable::SaveRawDefault, [this] { saveDefaultSettings(false); });
    withDialog(ActionTable::SaveRenderedDefault, [this] { saveDefaultSettings(false); });
    withDialog(ActionTable::SaveCameraDefault, [this] { saveDefaultSettings(true); });
}

void SettingsCommands::rebuildPreviews()
{
    const QList<DbID> photos = Commander::the()->selection().selectedDbIDs();
    if (!photos.isEmpty())
        m_chores.run([photos] { CatalogTables::instance().importPreviewTable.addVersions(photos, true); }, [] { PreviewManager::instance()->doPreviewAdded(); });
}

CSettingsTreeDialog *SettingsCommands::newDialog() const
{
    const std::shared_ptr<const Settings> edited = Desk::instance().photo.settings();
    if (!edited || !edited->mainLayer())
        return nullptr;
    auto *const dialog = new CSettingsTreeDialog(qobject_cast<QWidget *>(parent()), false);
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    return dialog;
}

void SettingsCommands::copySelectiveSettings()
{
    CSettingsTreeDialog *const dialog = newDialog();
    if (!dialog)
        return;
    dialog->doShowLayerSelection();
    connect(dialog, &QDialog::accepted, this, [dialog] {
        Settings copied = dialog->copyEnabledSettings();
        dialog->copyEnabledLayers(&copied);
        CopiedSettings::put(copied);
    });
    dialog->open();
}

void SettingsCommands::saveDefaultSettings(bool perCamera)
{
    CSettingsTreeDialog *const dialog = newDialog();
    if (!dialog)
        return;
    const EditedPhoto &photo = Desk::instance().photo;
    const BString name = defaultsName(photo.version()->imageMaster()->cameraReaderAsset(), perCamera);
    dialog->setImportSettings(factorySettings(), true);
    dialog->setWindowTitle(!photo.isRaw() ? tr("Default Settings for JPEG and TIFF Files")
                               : perCamera ? tr("Default Settings for Raw Files of This Camera") : tr("Default Settings for Raw Files"));
    connect(dialog, &QDialog::accepted, this, [=, this] {
        const auto isSaved = std::make_shared<bool>();
        m_chores.run([copied = dialog->copyEnabledSettings(), name, isSaved] { *isSaved = !name.isEmpty() && saveDefaults(&copied, name) == 0; }, [=] {
            if (*isSaved)
                Commander::the()->showMessage((perCamera ? tr("Saved camera default settings ") : tr("Saved default settings ")) + name, 1.0, false);
            else
                Commander::the()->showMessage((perCamera ? tr("Save camera default settings was unsuccessful for ") : tr("Save default settings was unsuccessful for ")) + name,
                                              5.0, true);
        });
    });
    dialog->open();
}
