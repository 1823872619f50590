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

/// Manages the names and folders of the files that a batch job creates. Jobs that run at the same time never overwrite
/// each other's files. The jobs of one import share their folders and the names of shots. Thread-safe.
class Delivery
{
public:
    /// The owner of a file. A version that is sent to the same queue again may overwrite its own files.
    struct Owner
    {
        QString queue;
        DbID version;
        bool operator==(const Owner &) const = default;
    };

    /// `import`: the import that sends the photos, or null. `began`: the start of a job from an earlier run of the
    /// program; invalid for a new job.
    explicit Delivery(const QUuid &import, const QDateTime &began = {});
    ~Delivery() { end(); }
    Q_DISABLE_COPY_MOVE(Delivery)
    /// Ends the job. Later jobs may overwrite its files.
    void end();

    /// Returns the shots with names for their copies, for sessions of the renamer.
    Rename::Shots &named() { return m_shared->named; }
    /// Returns the names of the copies.
    ShotNames &shots() { return m_shared->shots; }

    /// Claims the path for the owner. Returns false if it belongs to another one. Ignores upper and lower case, as file
    /// systems of memory cards do.
    bool claim(const QString &path, const Owner &owner);
    /// True if claim() would fail, as far as known in this run of the program.
    bool isTaken(const QString &path, const Owner &owner) const;
    /// Claims a path that the owner had in an earlier run of the program.
    void claimAgain(const QString &path, const Owner &owner);
    /// Releases a claimed path.
    void giveUp(const QString &path);
    /// Renames a picture by an earlier delivery whose name the owner has claimed, see EarlierPictures::rename(). Returns
    /// false if another one has the new name.
    bool rename(const QString &picture, const QString &to, const Owner &owner);
    /// The pictures by earlier deliveries.
    EarlierPictures &earlier() { return m_shared->earlier; }

    /// Adds a folder to those that missing() checks. Returns the ID of its disk, see diskId(). Empty if the folder
    /// doesn't exist or was added before.
    QByteArray addFolder(const QString &folder);
    /// Adds a folder from an earlier run of the program. `disk` may be empty; then only the folder has to exist.
    void addFolder(const QString &folder, const QByteArray &disk);
    /// Returns the highest added folder on the path to `folder` that is missing, because its disk was removed or it was
    /// renamed. Empty if `folder` is available.
    QString missing(const QString &folder) const;

    /// Deletes the empty files that reserve names, when no job uses them any more.
    static void releaseNames(const QStringList &paths);

private:
    /// The data that all jobs of an import share.
    struct Shared
    {
        QDateTime began;
        bool goesOn = false; ///< the job was started in an earlier run of the program
        Rename::Shots named;
        ShotNames shots;
        EarlierPictures earlier;
        std::mutex lock;
        QHash<QString, QByteArray> known; ///< the IDs of disks, by folder
    };

    const std::shared_ptr<QDateTime> m_ended; ///< invalid until end()
    std::shared_ptr<Shared> m_shared;
};
