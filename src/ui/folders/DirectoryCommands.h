#pragma once

#include "Commands/catalog/CatalogCommand.h"

#include "ui/open/FolderQueue.h"

#include <QCoreApplication>

// Commands for folders on the disk, whether or not a catalog contains them.

class DirViewNewFolderCommand : public BCommand, public WorkerStep
{
    Q_DECLARE_TR_FUNCTIONS(DirViewNewFolderCommand)

public:
    explicit DirViewNewFolderCommand(const QString &path) : BCommand(tr("New Folder '%1'").arg(path)), m_path(path) {}
    bool write(bool forward) override;

private:
    const QString m_path;
};

/// Removes an empty folder from the disk and from all open catalogs. Fails if it has any entries, even hidden ones.
class DirViewRemoveEmptyFolderCommand : public CatalogCommand
{
    Q_DECLARE_TR_FUNCTIONS(DirViewRemoveEmptyFolderCommand)

public:
    explicit DirViewRemoveEmptyFolderCommand(const QString &path) : CatalogCommand(tr("Remove Folder '%1'").arg(path)), m_path(path) {}
    bool write(bool forward) override;

private:
    bool prepare() override;

    const QString m_path;
};

/// Renames a folder, or moves it into another one.
class DirViewRenameFolderCommand : public CatalogCommand
{
    Q_DECLARE_TR_FUNCTIONS(DirViewRenameFolderCommand)

public:
    DirViewRenameFolderCommand(const QString &from, const QString &to);
    void tell(bool forward) override;
    QString failure() const override;

private:
    bool prepare() override;

    const QString m_from, m_to;
    const bool m_isMove; ///< to another folder
    bool m_isTaken = false; ///< the new path already exists
};

class BookmarkCommand : public BCommand
{
    Q_DECLARE_TR_FUNCTIONS(BookmarkCommand)

protected:
    BookmarkCommand(const FolderQueue &folder, bool isAdded)
        : BCommand((isAdded ? tr("New Favorite '%1'") : tr("Remove Favorite '%1'")).arg(folder.name))
        , m_folder(folder)
        , m_isAdded(isAdded)
    {
    }

public:
    bool redo() override { return apply(m_isAdded); }
    bool undo() override { return apply(!m_isAdded); }

private:
    bool apply(bool add) const { return add ? FolderShortcuts::instance().add(m_folder) : FolderShortcuts::instance().remove(m_folder.name); }

    const FolderQueue m_folder;
    const bool m_isAdded;
};

class DirViewAddFavoriteCommand : public BookmarkCommand
{
public:
    explicit DirViewAddFavoriteCommand(const QString &path) : BookmarkCommand({path, path, {}}, true) {}
};

/// Undo also restores the bookmark's name and shortcut.
class DirViewRemoveFavoriteCommand : public BookmarkCommand
{
public:
    explicit DirViewRemoveFavoriteCommand(const FolderQueue &folder) : BookmarkCommand(folder, false) {}
};
