#pragma once

#include "core/values/BString.h"
#include "core/values/DbID.h"
#include "settings/presets/CPresetsItem.h"

#include <QObject>

class Settings;

/// The user's presets: settings under a name, each a file in the presets folder or in a folder there. All who show them share one
/// tree, which is read when first wanted.
///
///     const std::shared_ptr<CPresetsController> presets = CPresetsController::instance();
///     if (CPresetsItem *preset = presets->findItem("Presets/Portraits/Soft"))
///         presets->postSettingsChange(preset, Desk::instance().targets());
class CPresetsController : public QObject
{
    Q_OBJECT

public:
    /// Lives as long as somebody holds it.
    static std::shared_ptr<CPresetsController> instance();
    /// To be called after changes of preset files: if presets are shown, they are read again.
    static void reloadShown();
    /// To be called after preset files were moved: favourites stay favourites.
    static void followFiles(const QStringList &from, const QStringList &to);
    static BString presetsHome();

    CPresetsItem *getPresetsRoot();
    /// By its path below the user's folder; null if there is none.
    CPresetsItem *findItem(const QString &relativePath);
    /// Reads all files again. The items of before are deleted.
    void reloadPresets();

    /// What is wrong with a new name for a preset or folder; empty if nothing is.
    QString problemOfName(const QString &name, const CPresetsItem *folder) const;
    /// The name, with a number if it is taken.
    static QString freeName(const QString &name, const CPresetsItem *folder);
    /// False, and nothing changes, if the name can't be had.
    bool setItemName(CPresetsItem *item, const QString &name);
    void setItemShowsInMenu(CPresetsItem *item, bool shows);
    void setItemExpanded(CPresetsItem *item, bool isExpanded);
    /// The favourites, in the order of the tree.
    const QList<CPresetsItem *> &menuItems();

    /// Makes a new folder for presets. Returns its path, or nothing if it can't be made.
    QString addFolder();
    /// A new preset in a folder. Never replaces one: it gets a number if the name is taken. Its path, or nothing after a failure.
    QString addSettings(const Settings &settings, const QString &name, const CPresetsItem *folder);

    // In Commands, as steps that can be undone
    /// Gives a preset to photos. A single one gets it in the layer that the user edits.
    void postSettingsChange(CPresetsItem *preset, const QList<DbID> &photos);
    void remove(const QList<CPresetsItem *> &items);
    /// Opens the folder, too. False if these files can't go there.
    bool movePresets(CPresetsItem *folder, const QStringList &files);

signals:
    void aboutToReload();
    void reloaded();
    void itemChanged(CPresetsItem *item);
    /// The favourites, or their names, have changed.
    void menuUpdated();

private:
    CPresetsController();

    void loadPresets();
    void updateMenuItems();
    void exportMenuItems() const;

    std::unique_ptr<CPresetsItem> m_root;
    QList<CPresetsItem *> m_menuItems;
};
