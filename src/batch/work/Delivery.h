#pragma once

#include "Asset/import/ShotNames.h"
#include "Asset/naming/Rename.h"
#include "core/values/DbID.h"

#include <QDateTime>
#include <QDeadlineTimer>
#include <QHash>
#include <QString>

#include <memory>
#include <mutex>

class QUuid;

/// What photos that are delivered know of each other: the names that they have got, as deliveries that were under way at the same time never replace each
/// other's files, and the folders that have to be there for them, which those of one import share. Any thread.
class Delivery
{
public:
    /// Queues make different files of one version, but the same one anew if it is sent to them again.
    struct Owner
    {
        QString queue;
        DbID version;
        bool operator==(const Owner &) const = default;
    };

    /// The import may be null. `began` is when, if that was in an earlier run.
    explicit Delivery(const QUuid &import, const QDateTime &began = {});
    ~Delivery() { end(); }
    Q_DISABLE_COPY_MOVE(Delivery)
    /// Whoever begins from now on may replace its files.
    void end();

    /// Those whose copies have got names. For sessions of the renamer.
    Rename::Shots &named() { return m_shared->named; }
    /// Of the copies that it makes.
    ShotNames &shots() { return m_shared->shots; }

    /// True for the first who wants that path, and for him again. "IMG_1.JPG" and "img_1.jpg" count as one: memory sticks take them for the same file.
    bool claim(const QString &path, const Owner &owner);
    /// It has been his in an earlier run.
    void claimAgain(const QString &path, const Owner &owner);
    void giveUp(const QString &path);

    /// From now on the folder has to be there. Returns the root of its disk, or nothing if that is known already.
    QString addFolder(const QString &folder);
    /// As an earlier run has found it.
    void addFolder(const QString &folder, const QString &disk);
    /// The folder itself, or one above it, that was there and isn't any more: its disk was pulled out, or it has another name.
    QString missing(const QString &folder) const;
    /// The folder has gone, perhaps renamed, and may have its name back in a few seconds. Nobody waits longer, nor for another one after that.
    bool mayReturn(const QString &folder);

    /// Deletes the empty files by which names are kept: nobody fills them any more.
    static void releaseNames(const QStringList &paths);

private:
    struct Disk
    {
        QString root;
        bool hasDevice = false; ///< its device has a file, which goes before the disk is unmounted
    };

    /// Of all jobs of an import, which are one delivery.
    struct Shared
    {
        QDateTime began;
        bool goesOn = false; ///< it began in an earlier run
        Rename::Shots named;
        ShotNames shots;
        std::mutex lock;
        QHash<QString, Disk> known;
        QHash<QString, QDeadlineTimer> awaited;
        bool hasWaitedInVain = false;
    };

    static Disk diskOf(const QString &folder);
    static bool isThere(const QString &folder, const Disk &disk);

    const std::shared_ptr<QDateTime> m_ended; ///< empty until then
    std::shared_ptr<Shared> m_shared;
};
