#pragma once

#include "core/values/BString.h"
#include "core/values/DbID.h"

#include <QHash>

/// Tells an import which photos of a folder its catalog has already. Holds one folder at a time, so ask for all of its photos before those of the next.
class KnownPhotos
{
public:
    explicit KnownPhotos(DbIndex catalog) : m_catalog(catalog) {}

    enum State
    {
        New,
        Changed, ///< the file, or its sidecar, isn't as the catalog knows it, or the photo was set aside and may be back
        Unchanged
    };
    /// `photo` becomes the one in the catalog, if there is any.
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
    QHash<QString, QList<Photo>> m_photos; ///< by the names of their files
};
