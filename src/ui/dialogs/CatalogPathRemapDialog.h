#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "core/values/DbID.h"

#include <QDialog>

#include <memory>
#include <vector>

class QLabel;
class QMenu;
class QVBoxLayout;

/// Lets the user set which folders of a catalog have other paths on other computers, and what these are on this one.
///
/// A movable path has a generated id in place of its folder, and the paths of all photos below begin with this id. The
/// catalog stores the folder that the id stands for. Each installation can store another one.
class CatalogPathRemapDialog : public QDialog
{
    Q_OBJECT

public:
    /// Deletes itself when it is closed.
    CatalogPathRemapDialog(DbIndex catalog, QWidget *parent);

private:
    struct MovablePath
    {
        QString id;
        QString catalogFolder;
        QString localFolder; ///< empty if it is the same on this computer
        QString note;
        bool isNew = false;
    };
    using Paths = std::vector<std::shared_ptr<MovablePath>>;

    static Paths read(DbIndex catalog);
    /// Returns the folders of missing photos. If several are missing together, returns the folder they have in common.
    static QStringList missingFolders(DbIndex catalog);
    /// Returns an error message, or an empty text. Changes nothing if the catalog can't be written.
    static QString write(DbIndex catalog, const Paths &paths);
    static QString makeMovable(DbIndex catalog, const MovablePath &path);

    void addRow(const std::shared_ptr<MovablePath> &path);
    void addFolder(const QString &folder, const QString &localFolder = {});
    void addPath();
    void findMissing(QAction *entry, const QString &folder);
    void store();

    const DbIndex m_catalog;
    Paths m_paths;
    QMenu *const m_missing; ///< folders that were moved outside the program, to be located by the user
    QLabel *const m_emptyNote;
    QVBoxLayout *const m_rows;
    CatalogChores m_chores;
};
