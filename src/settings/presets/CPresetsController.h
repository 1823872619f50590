#pragma once

#include "core/values/BString.h"
#include "core/values/DbID.h"
#include "settings/presets/CPresetsItem.h"

#include <QObject>

class Settings;

/// The user's presets: named settings, each in a file of the presets folder or of a folder in it. All views share one
/// tree, which is read on first use.
///
///     const std::shared_ptr<CPresetsController> presets = CPresetsController::instance();
///     if (CPresetsItem *preset = presets->findItem("Presets/Portraits/Soft"))
///         presets->postSettingsChange(preset, Desk::instance().targets());
class CPresetsController : public QObject
{
    Q_OBJECT

public:
    /// The object exists as long as a caller holds it.
    static std::shared_ptr<CPresetsController> instance();
    /// Call it after preset files have changed. Reads the presets again if they are in use.
    static void reloadShown();
    /// Call it after preset files were moved, so that favourites stay favourites.
    static void followFiles(const QStringList &from, const QStringList &to);
    static BString presetsHome();

    CPresetsItem *getPresetsRoot();
    /// `relativePath`: the path below the user's folder. Null if there is no such item.
    CPresetsItem *findItem(const QString &relativePath);
    /// Reads all files again and deletes the previous items.
    void reloadPresets();

    /// Returns what is wrong with a new name for a preset or folder. Empty if nothing is.
    QString problemOfName(const QString &name, const CPresetsItem *folder) const;
    /// Returns the name, with a number if it is taken.
    static QString freeName(const QString &name, const CPresetsItem *folder);
    /// Returns false and changes nothing if the name is invalid or taken.
    bool setItemName(CPresetsItem *item, const QString &name);
    void setItemShowsInMenu(CPresetsItem *item, bool shows);
    void setItemExpanded(CPresetsItem *item, bool isExpanded);
    /// The favourites, in the order of the tree.
    const QList<CPresetsItem *> &menuItems();

    /// Creates a new folder for presets. Returns its path, or an empty text after a failure.
    QString addFolder();
    /// Adds a preset to a folder, and never replaces one: if the name is taken, it gets a number. Returns the path, or
    /// an empty text after a failure.
    QString addSettings(const Settings &settings, const QString &name, const CPresetsItem *folder);

    // Implemented in src/Commands, as steps that can be undone
    /// Applies a preset to photos. If it is only the edited photo, changes the layer that the user edits.
    void postSettingsChange(CPresetsItem *preset, const QList<DbID> &photos);
    void remove(const QList<CPresetsItem *> &items);
    /// Moves preset files to a folder and expands it. Returns false if they can't be moved there.
    bool movePresets(CPresetsItem *folder, const QStringList &files);

signals:
    void aboutToReload();
    void reloaded();
    void itemChanged(CPresetsItem *item);
    /// Emitted when the favourites or their names have changed.
    void menuUpdated();

private:
    CPresetsController();

    void loadPresets();
    void updateMenuItems();
    void exportMenuItems() const;

    std::unique_ptr<CPresetsItem> m_root;
    QList<CPresetsItem *> m_menuItems;
};
