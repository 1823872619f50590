#pragma once

#include "core/values/BString.h"
#include "core/values/DbID.h"

#include <QHash>

/// Finds out which photos of a folder the catalog already has. Loads one folder at a time, so call stateOf() for all of
/// its files before those of the next folder.
class KnownPhotos
{
public:
    explicit KnownPhotos(DbIndex catalog) : m_catalog(catalog) {}

    enum State
    {
        New,
        Changed, ///< the file or its sidecar has changed, or the photo was set aside and may be back
        Unchanged
    };
    /// `photo` receives the master in the catalog, unless the photo is new.
    State stateOf(const QString &path, DbID &photo);

private:
    struct Photo
    {
        DbID master;
        BString fileDate, xmpDate;
        bool isAside = false;
    };
    void load(const QString &folder);

    const DbIndex m_catalog;
    QString m_folder;
    QHash<QString, QList<Photo>> m_photos; ///< by file name
};
