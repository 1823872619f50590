#pragma once

#include "Commands/catalog/CatalogCommand.h"

#include <QCoreApplication>

// Steps that change the folders of a catalog, which also exist on the disk. If the disk refuses a change, the catalog
// isn't changed, either.

/// False for names that would lead to another folder, such as "..".
bool isFolderName(const QString &name);

/// Records the removal of a catalog's folder. Returns false and records nothing if the folder isn't empty.
bool removeFolderRows(BUndoData &change, const DbID &folder);

class DBNewFolderCommand : public CatalogCommand
{
    Q_DECLARE_TR_FUNCTIONS(DBNewFolderCommand)

public:
    DBNewFolderCommand(const DbID &parent, const QString &name);
    /// Returns the new folder's container. Invalid until the step is made.
    DbID folder() const { return m_folder; }

private:
    bool make(BUndoData &change, const DbID &parent, const QString &name);

    DbID m_folder;
};

class DBRenameFolderCommand : public CatalogCommand
{
    Q_DECLARE_TR_FUNCTIONS(DBRenameFolderCommand)

public:
    DBRenameFolderCommand(const DbID &folder, const QString &name);
};

/// Removes an empty folder from the catalog. Fails if the catalog shows anything in it. The folder on the disk is
/// deleted if it is empty, too, and so is the folder outside the catalog that it represents.
class DBRemoveEmptyFolderCommand : public CatalogCommand
{
    Q_DECLARE_TR_FUNCTIONS(DBRemoveEmptyFolderCommand)

public:
    explicit DBRemoveEmptyFolderCommand(const DbID &folder);
    bool write(bool forward) override;

private:
    QString m_path, m_source;
    bool m_isSourceRemoved = false;
};

/// Moves folders and their contents into another folder.
class MoveContainerCommand : public CatalogCommand
{
    Q_DECLARE_TR_FUNCTIONS(MoveContainerCommand)

public:
    MoveContainerCommand(const DbID &target, const QList<DbID> &folders);
    /// Asks the user before the folders are moved. Returns false if the user cancels. `staysOnDisk`: the folders show
    /// photos that are stored outside the catalog.
    static bool confirm(bool staysOnDisk);
    QString failure() const override { return isFailureTold() ? QString() : tr("Unable to move the catalog folder"); }
};
