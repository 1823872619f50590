#pragma once

#include "core/xmp/XmpPacket.h"
#include "settings/model/Settings.h"
#include "settings/store/EditTimes.h"

#include <QDateTime>

#include <optional>

/// The content of the program's own sidecar: the versions of a photo with their names and settings, in the master's
/// order. Items are counted from 0. What other programs have added to the file is kept.
class MasterSidecar
{
public:
    struct Version
    {
        QString name;
        Settings settings;
        QString edits; ///< see EditTimes; other programs don't change it

        /// Returns when the values were changed. Values without a known time are as old as the file.
        EditTimes times(const QDateTime &file) const;
    };

    /// Reads a photo's sidecar, which may end in ".XMP". Empty if there is none for this shot, or if it can't be read.
    static std::optional<MasterSidecar> of(const QString &master, const QString &shot = {});
    /// Throws XmpError if the content is neither empty nor valid XMP, or if it belongs to another shot.
    explicit MasterSidecar(const QByteArray &content, const QString &shot = {});
    /// True if the sidecar certainly belongs to another shot; see areTwoPhotos().
    bool isOfAnother(const QString &shot) const;

    /// The number of versions that the file states, but at most as many as it has.
    int count() const;
    /// True if version() can read the item. False for other programs' items, and for older or newer formats.
    bool canRead(int item) const;
    std::optional<Version> version(int item) const;
    /// True if writing `written` versions would replace one that this program can't read, because it is from another
    /// program, or because its format is older or newer.
    bool wouldLoseVersions(int written) const;

    /// Removes all versions, for a file in which they are damaged. What other programs have added is kept.
    void clear();
    void setCount(int count);
    void setVersion(int item, const QString &name, const Settings &settings);
    void setEdits(int item, const QString &edits);
    void setShot(const QString &name);
    QByteArray serialize() const;

private:
    int itemsPresent() const;

    XmpPacket m_packet;
};
