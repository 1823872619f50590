#pragma once

#include "Commands/catalog/CatalogCommand.h"

#include <QCoreApplication>

// The folders of a catalog, which are folders on the disk too. A step that can't be done there isn't done in the catalog either.

/// False for a name that leads elsewhere.
bool isFolderName(const QString &name);

/// Notes that a folder goes from its catalog. False, with nothing noted, if it shows anything.
bool removeFolderRows(BUndoData &change, const DbID &folder);

class DBNewFolderCommand : public CatalogCommand
{
    Q_DECLARE_TR_FUNCTIONS(DBNewFolderCommand)

public:
    DBNewFolderCommand(const DbID &parent, const QString &name);
    /// The new folder's container, once it is there.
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

/// Fails if the folder shows anything. On the disk it goes if it is empty there too, and so does the one outside the catalog for
/// which it stands.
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

/// Puts folders, with all that is in them, into another one.
class MoveContainerCommand : public CatalogCommand
{
    Q_DECLARE_TR_FUNCTIONS(MoveContainerCommand)

public:
    MoveContainerCommand(const DbID &target, const QList<DbID> &folders);
    /// To be asked before: false if the user thinks better of it. `staysOnDisk`: the folders show photos that lie outside the catalog.
    static bool confirm(bool staysOnDisk);
    QString failure() const override { return isFailureTold() ? QString() : tr("Unable to move the catalog folder"); }
};
