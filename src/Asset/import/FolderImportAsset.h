#pragma once

#include "Asset/import/ImportAssetScanner.h"
#include "Asset/import/ImportPlaces.h"
#include "Asset/import/PhotoRows.h"
#include "Asset/import/PhotoTransfer.h"
#include "catalog/jobs/Workie.h"
#include "catalog/tables/ImportMasterTable.h"
#include "tasks/io/IoAsset.h"

#include <QCoreApplication>
#include <QElapsedTimer>

#include <atomic>
#include <deque>
#include <functional>
#include <optional>

class DiskErrorCatcher;
class ImportNames;
class ImportWork;
class KnownPhotos;
class NewVersions;

/// Imports the photos of a folder into a catalog, as a row of the ImportJobTable describes. Created by ImportManager.
///
/// First, it stores the list of files in the catalog. Then all cores read the files ahead of this task, which writes
/// each batch of photos in one transaction, together with the job's progress. So an interrupted import continues where
/// it stopped. If the files are to be copied or moved, one thread does so before they are written. If the disk is full,
/// the import waits for space, or for the next start.
class FolderImportAsset : public IoAsset, public Workie
{
    Q_DECLARE_TR_FUNCTIONS(FolderImportAsset)

public:
    explicit FolderImportAsset(const QUuid &job);
    ~FolderImportAsset() override;

    /// True when the job is complete.
    bool valid() override { return m_complete; }
    TMReturnStatus run() override;
    /// Uses the threads for CPU work. An import takes long, and views read their lists on the other threads.
    TMResource *resource() const override;
    QString caption() override { return group(); }
    /// Cancels the import. Photos that are in the catalog already stay there.
    void setCancel() { m_cancelled = true; }

    QString name() const override;
    QString description() const override;
    /// Imports of one folder form a group, because a batch imports its copies one by one.
    QString group() const override { return name() + u' ' + description(); }
    int completed() const override { return m_done; }
    int remaining() const override { return m_total - m_done; }
    bool isComplete() const override { return m_hasEnded; }
    bool isCancelable() const override { return true; }
    bool isCancelled() const override { return m_cancelled; }

private:
    using LeftOut = ImportAssetScanner::LeftOut;
    struct Incoming
    {
        ImportMasterTable::ImportMaster row;
        std::shared_ptr<PhotoContent> content;
        AssetPtr<ImportWork> reading;
        ImportPlaces::Place place;
        QString file; ///< the final path
        AssetPtr<PathAsset> folder; ///< the folder of a copy; stays valid if the user renames it
        bool isBrought = false; ///< this run has copied or moved the file to its final path
        QList<DbID> versions;
    };
    using IncomingPtr = std::shared_ptr<Incoming>;
    using Batch = std::vector<IncomingPtr>;
    struct Folders
    {
        AssetPtr<PathAsset> real; ///< the folder of the files
        AssetPtr<ContainerAsset> shown; ///< the container that shows them
        QList<DbID> others; ///< further rows of the real folder
    };

    // The steps of a run
    int begin(AutoUser &user);
    void beginList();
    bool mayListAgain() const;
    void listFiles();
    void finishLastRun();
    void readAhead();
    void startReading(const ImportMasterTable::ImportMaster &row);
    void refreshNext(const DiskErrorCatcher &diskErrors);
    bool fillBatch();
    void startCopying();
    void copy(const Batch &photos);
    static void noteSidecar(Incoming &photo);
    void takeEdits(Incoming &photo) const;
    static void bringLaterEdits(Incoming &copy);
    bool makeFolder(const QString &folder);
    void writeBatch(const DiskErrorCatcher &diskErrors);
    bool writeRows(Batch &written, const DiskErrorCatcher &diskErrors);
    void finishOutside(const Batch &photos);
    void dropWork();
    bool isDiskAway() const;
    bool mayBeAway();
    bool startsOver();
    TMReturnStatus end(int error = 0);
    void writeSidecars() const;

    bool staysInPlace() const { return m_settings.moveCopy == ImportSettings::AddInPlace; }
    bool wantsPreviews() const;
    /// True if the import shows messages. Not while the user only browses a folder. But before he erases a card, he has
    /// to know which photos are missing.
    bool tellsUser() const { return (!m_isScan && m_settings.isAskedFor) || wantsQueue(); }
    bool wantsQueue() const { return m_settings.queueType == ImportSettings::BatchQueue || m_settings.queueType == ImportSettings::PrintQueue; }
    void start(const AssetPtr<ImportWork> &work);
    static void waitFor(const AssetPtr<ImportWork> &work);
    Folders foldersOf(const Incoming &photo);
    bool isLive(const AssetPtr<ContainerAsset> &folder);
    static bool isFound(Incoming &copy, const PathAsset &folder);
    void note(const LeftOut &file);
    void leaveOut(const ImportMasterTable::ImportMaster &row, const QString &reason, bool wasAsked = false);
    void sendToQueue(const QList<DbID> &versions, const QList<ImportMasterTable::ImportMaster> &finished);
    void sendEntriesToQueue(const QList<HID> &entries, const std::function<void()> &then = [] {});
    bool storeFinished();
    void tellViews() const;
    void tellUser(const QString &text);
    PhotoTransfer::Answer askAbout(const QString &file) const;
    bool waitForRoom(const QString &folder);
    std::atomic<int> m_roomAnswers{0};
    std::atomic<bool> m_goesOn{false}, m_isAnswerNew{false};

    const QUuid m_job;
    std::atomic<bool> m_complete{false};
    std::atomic<bool> m_hasEnded{false}; ///< also true after a failure
    std::atomic<bool> m_cancelled{false};
    std::atomic<int> m_total{0};
    std::atomic<int> m_done{0};
    QString m_folderName; ///< protected by dataLock()

    // Set by the first run
    ImportSettings m_settings;
    DbIndex m_catalog = 0;
    bool m_isScan = false; ///< imports a browsed folder into the cache catalog
    AssetPtr<ContainerAsset> m_target;
    std::unique_ptr<ImportAssetScanner> m_scanner; ///< null when all files are listed
    bool m_wasDiskAway = false;                    ///< the disk was missing since the list was begun
    bool m_tellsOfDisk = true;                     ///< tells the user if the disk is missing; the batch does so once it has photos
    bool m_isLastTry = false;                      ///< nothing could be read since the last call of mayBeAway()
    std::unique_ptr<ImportPlaces> m_places;
    std::unique_ptr<ImportNames> m_names;
    std::shared_ptr<NewVersions> m_versions;
    std::unique_ptr<KnownPhotos> m_known;
    std::unique_ptr<PhotoRows> m_rows;
    std::unique_ptr<PhotoTransfer> m_transfer;

    // Photos in the order of the steps
    QList<ImportMasterTable::ImportMaster> m_listed; ///< not stored yet
    std::deque<ImportMasterTable::ImportMaster> m_waiting;
    std::deque<ImportMasterTable::ImportMaster> m_unread; ///< couldn't be read, and are tried once more at the end
    QList<ImportMasterTable::ImportMaster> m_changed; ///< known photos whose files have changed or may be back
    std::deque<IncomingPtr> m_incoming;               ///< are being read
    Batch m_copying;
    AssetPtr<ImportWork> m_copyWork;
    Batch m_batch;                                     ///< written next
    QList<ImportMasterTable::ImportMaster> m_finished; ///< marked as done by the next transaction
    TMWaitList m_queueLock{nullptr};                   ///< protects the next two members
    int m_unanswered = 0;                              ///< calls of sendEntriesToQueue() whose photos the queue hasn't stored yet
    QList<ImportMasterTable::ImportMaster> m_queued;   ///< stored by the queue since the last transaction
    QList<LeftOut> m_leftOut;
    QList<LeftOut> m_passedOver; ///< files that aren't photos; named last

    size_t m_batchSize = 16;
    QElapsedTimer m_sinceBatch;
    QHash<QString, Folders> m_folders; ///< by the path on the disk and the one in the catalog, or by the row of a copy's folder

public:
    // --- Neither program uses what follows

    /// See CatalogFolders::make(). Ignores the other arguments.
    static bool DBmkdirRecursive(const BaseAssetPtr &, const QString &path, bool, DbIndex catalog, bool reference);
};
