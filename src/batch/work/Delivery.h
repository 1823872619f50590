#pragma once

#include "Asset/import/ShotNames.h"
#include "Asset/naming/Rename.h"
#include "batch/work/EarlierPictures.h"
#include "core/values/DbID.h"

#include <QDateTime>
#include <QHash>
#include <QString>

#include <memory>
#include <mutex>

class QUuid;

/// The names and folders of the files that a batch job makes. Jobs that were under way at the same time never replace each other's files, and those of
/// one import share their folders. Any thread.
class Delivery
{
public:
    /// Whose file it is. A version that is sent to a queue again may replace its own.
    struct Owner
    {
        QString queue;
        DbID version;
        bool operator==(const Owner &) const = default;
    };

    /// The import that brings the photos may be null. `began`: when the job did, if in an earlier run.
    explicit Delivery(const QUuid &import, const QDateTime &began = {});
    ~Delivery() { end(); }
    Q_DISABLE_COPY_MOVE(Delivery)
    /// Jobs that begin from now on may replace its files.
    void end();

    /// The shots whose copies have got names, for sessions of the renamer.
    Rename::Shots &named() { return m_shared->named; }
    /// The names of the copies.
    ShotNames &shots() { return m_shared->shots; }

    /// True for the first owner who wants that path, and for him again. "IMG_1.JPG" and "img_1.jpg" count as one: memory sticks take them for the same file.
    bool claim(const QString &path, const Owner &owner);
    /// Whether claim() would fail, as far as this run knows.
    bool isTaken(const QString &path, const Owner &owner) const;
    /// The path was this owner's in an earlier run.
    void claimAgain(const QString &path, const Owner &owner);
    void giveUp(const QString &path);
    /// The pictures by earlier deliveries.
    EarlierPictures &earlier() { return m_shared->earlier; }

    /// From now on the folder has to be there. Returns its disk, see diskWith(), or nothing if the folder was added before.
    QByteArray addFolder(const QString &folder);
    /// A folder of an earlier run. The earliest builds haven't noted its disk.
    void addFolder(const QString &folder, const QByteArray &disk);
    /// The folder itself, or one above it, that was there and isn't any more: its disk was pulled out, or it has another name.
    QString missing(const QString &folder) const;

    /// Deletes the empty files by which names are kept: nobody fills them any more.
    static void releaseNames(const QStringList &paths);

private:
    /// By all jobs of one import.
    struct Shared
    {
        QDateTime began;
        bool goesOn = false; ///< it began in an earlier run
        Rename::Shots named;
        ShotNames shots;
        EarlierPictures earlier;
        std::mutex lock;
        QHash<QString, QByteArray> known; ///< folders with their disks
    };

    const std::shared_ptr<QDateTime> m_ended; ///< invalid until end()
    std::shared_ptr<Shared> m_shared;
};
