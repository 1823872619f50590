#pragma once

#include "Commands/catalog/CatalogCommand.h"

#include <QCoreApplication>

// Folders of the disk, whether a catalog knows them or not.

class DirViewNewFolderCommand : public BCommand, public LongStep
{
    Q_DECLARE_TR_FUNCTIONS(DirViewNewFolderCommand)

public:
    explicit DirViewNewFolderCommand(const QString &path) : BCommand(tr("New Folder '%1'").arg(path)), m_path(path) {}
    bool write(bool forward) override;

private:
    const QString m_path;
};

/// Fails if anything is in it, also what is hidden.
class DirViewRemoveEmptyFolderCommand : public BCommand, public LongStep
{
    Q_DECLARE_TR_FUNCTIONS(DirViewRemoveEmptyFolderCommand)

public:
    explicit DirViewRemoveEmptyFolderCommand(const QString &path) : BCommand(tr("Remove Folder '%1'").arg(path)), m_path(path) {}
    bool write(bool forward) override;

private:
    const QString m_path;
};

/// Gives a folder another name or another place. All catalogs that have photos there follow.
class DirViewRenameFolderCommand : public CatalogCommand
{
    Q_DECLARE_TR_FUNCTIONS(DirViewRenameFolderCommand)

public:
    DirViewRenameFolderCommand(const QString &from, const QString &to);
};
