#pragma once

#include "metadata/ExifList.h"
#include "options/list/OptionList.h"
#include "settings/model/NewSettingsItem.h"

#include <QDateTime>
#include <QMultiMap>
#include <QSize>

#include <optional>
#include <vector>

class NewVersions;

/// What an import takes from one photo and the files beside it: everything that its rows in the catalog will hold. It is
/// found without a catalog, by many threads at once, before the first row is written.
struct PhotoContent
{
    struct Purpose
    {
        bool findsNames = false;     ///< needs `forNames`
        bool picturesFollow = false; ///< a thumbnail that would take long to make can wait
    };
    /// Never throws: a file that can't be taken up says why.
    static PhotoContent read(const QString &file, NewVersions &versions, Purpose purpose);
    static PhotoContent read(const QString &file, NewVersions &versions) { return read(file, versions, Purpose()); }

    QString problem; ///< for the user; without one, the photo is fit for the catalog
    QDateTime fileDate;
    QDateTime xmpDate;
    QString reader; ///< the stored name of its kind
    QSize size;
    QString exif; ///< as the catalog keeps it
    QByteArray thumb;

    /// There is a sidecar with versions. Those take the place of this first one, if they can be read.
    bool hasSidecar = false;
    QByteArray unwritten; ///< what the sidecar would be with edits that nobody can write there; it then counts instead
    QMultiMap<int, NewSettingsItem> settings; ///< without their id
    QString sortDate;
    int rating = 0;
    int label = 0;
    int tag = 0;

    /// What name templates may ask for.
    struct Facts
    {
        ExifList exif;
        OptionList metadata;
    };
    std::optional<Facts> forNames;

    /// A place in the metadata tree.
    struct Filed
    {
        QString node;
        QString type;
        QString value;
        bool implied;
    };
    std::vector<Filed> filedByFile;
    std::vector<Filed> filedByVersion;
};
