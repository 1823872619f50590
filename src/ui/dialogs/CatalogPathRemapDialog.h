#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "core/values/DbID.h"

#include <QDialog>

#include <memory>
#include <vector>

class QLabel;
class QMenu;
class QVBoxLayout;

/// Lets the user say which folders of a catalog lie elsewhere on other computers, and where they are on this one.
///
/// Such a movable path has a generated id in place of its folder, from which all photos below are found. The catalog knows the
/// folder that the id stands for, and each installation may know another one.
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
        QString localFolder; ///< empty: it is the same here
        QString note;
        bool isNew = false;
    };
    using Paths = std::vector<std::shared_ptr<MovablePath>>;

    static Paths read(DbIndex catalog);
    /// Of photos that aren't where the catalog has them: the lowest ones that hold all that have gone together.
    static QStringList missingFolders(DbIndex catalog);
    /// Empty, or what went wrong. Then nothing has changed.
    static QString write(DbIndex catalog, const Paths &paths);
    static QString make(DbIndex catalog, const MovablePath &path);

    void addRow(const std::shared_ptr<MovablePath> &path);
    void addFolder(const QString &folder, const QString &localFolder = {});
    void addPath();
    void findMissing(QAction *entry, const QString &folder);
    void store();

    const DbIndex m_catalog;
    Paths m_paths;
    QMenu *const m_missing; ///< folders that were moved outside the program, to be found again
    QLabel *const m_emptyNote;
    QVBoxLayout *const m_rows;
    CatalogChores m_chores;
};
