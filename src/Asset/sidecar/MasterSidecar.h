#pragma once

#include "core/xmp/XmpPacket.h"
#include "settings/model/Settings.h"
#include "settings/store/EditTimes.h"

#include <QDateTime>

#include <optional>

/// The content of the program's own sidecar: the versions of a photo, each with its name and settings, in the order in which the
/// master has them. Items are counted from 0. What other programs have put into the packet stays.
class MasterSidecar
{
public:
    struct Version
    {
        QString name;
        Settings settings;
        QString edits; ///< see EditTimes. Other programs leave that as it is

        /// When the values were changed. Those of which nobody has noted that are as old as the file.
        EditTimes times(const QDateTime &file) const;
    };

    /// Of a photo whose sidecar may end in ".XMP". Nothing when there is none that can be read, or it is of another shot.
    static std::optional<MasterSidecar> of(const QString &master, const QString &shot = {});
    /// Throws XmpError when the content, unless it is empty, is no XMP, or is of another shot.
    explicit MasterSidecar(const QByteArray &content, const QString &shot = {});
    /// Whether it surely names another shot; see areTwoPhotos().
    bool isOfAnother(const QString &shot) const;

    /// As many versions as the file says and has.
    int count() const;
    /// Whether version() gives one. Not for an item that another program has written, or one in an earlier or later format.
    bool canRead(int item) const;
    std::optional<Version> version(int item) const;
    /// Whether writing so many versions would replace one that this program can't read: another's, or one of an earlier or
    /// later format.
    bool wouldLoseVersions(int written) const;

    /// Begins anew, for a file in which the versions aren't what they should be. What others have written stays.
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
