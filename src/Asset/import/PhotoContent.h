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

/// The data that an import reads from a photo and the files beside it: everything that its rows in the catalog will
/// contain. Read by many threads at once, without a catalog, before the first row is written.
struct PhotoContent
{
    struct Purpose
    {
        bool findsNames = false;     ///< fills `forNames`
        bool picturesFollow = false; ///< skips thumbnails that take long to create, as previews are made later
    };
    /// Never throws. If the file can't be imported, `problem` says why.
    static PhotoContent read(const QString &file, NewVersions &versions, Purpose purpose);
    static PhotoContent read(const QString &file, NewVersions &versions) { return read(file, versions, Purpose()); }

    QString problem; ///< for the user; empty if the photo can be imported
    QDateTime fileDate;
    QDateTime xmpDate;
    QString reader; ///< the stored name of its camera reader
    QSize size;
    QString exif; ///< as stored in the catalog
    QByteArray thumb;

    /// True if there is a sidecar with versions. They replace the first version here, if they can be read.
    bool hasSidecar = false;
    /// The sidecar's content with edits that can't be written to the file. Used instead of the file if it isn't empty.
    QByteArray unwritten;
    QMultiMap<int, NewSettingsItem> settings; ///< without their id
    QString editTimes;                        ///< empty if the import has neither keywords nor presets
    QString sortDate;
    int rating = 0;
    int label = 0;
    int tag = 0;

    /// The data that name templates may use.
    struct Facts
    {
        ExifList exif;
        OptionList metadata;
    };
    std::optional<Facts> forNames;

    /// A value in the metadata tree.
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
