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

class ImportNames;
class ImportWork;
class KnownPhotos;
class NewVersions;
class RefusedWrites;

/// Brings the photos of a folder into a catalog, as a row of the import jobs says. Made by the ImportManager.
///
/// The files are first listed in the catalog. Then all cores read them, ahead of this task, which writes what is there in one
/// transaction a batch: photos, their places, and how far the job has come. So an import that was cut off goes on where the
/// catalog stands. To be copied or moved, files pass through one thread between the two. On a full disk it waits for room, or
/// for the next start.
class FolderImportAsset : public IoAsset, public Workie
{
    Q_DECLARE_TR_FUNCTIONS(FolderImportAsset)

public:
    explicit FolderImportAsset(const QUuid &job);
    ~FolderImportAsset() override;

    /// The job has ended.
    bool valid() override { return m_complete; }
    TMReturnStatus run() override;
    /// An import lasts; views read their lists on the other threads.
    TMResource *resource() const override;
    QString caption() override { return group(); }
    /// What has been written stays.
    void setCancel() { m_cancelled = true; }

    QString name() const override;
    QString description() const override;
    /// Copies of photos are imported one by one.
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
        QString file; ///< where it lies in the end
        AssetPtr<PathAsset> folder; ///< of a copy: as a row it follows when the user renames it
        bool isBrought = false; ///< this run has copied the file there
        QList<DbID> versions;
    };
    using IncomingPtr = std::shared_ptr<Incoming>;
    using Batch = std::vector<IncomingPtr>;
    struct Folders
    {
        AssetPtr<PathAsset> real;
        AssetPtr<ContainerAsset> shown;
        QList<DbID> others; ///< further rows of the real one
    };

    // The steps of a run
    int begin(AutoUser &user);
    void beginList();
    bool mayListAgain() const;
    void listFiles();
    void finishLastRun();
    void readAhead();
    void startReading(const ImportMasterTable::ImportMaster &row);
    void refreshNext(const RefusedWrites &refused);
    bool fillBatch();
    void startCopying();
    void copy(const Batch &photos);
    static void noteSidecar(Incoming &photo);
    void takeEdits(Incoming &photo) const;
    static void bringLaterEdits(Incoming &copy);
    bool makeFolder(const QString &folder);
    void writeBatch(const RefusedWrites &refused);
    bool writeRows(Batch &written, const RefusedWrites &refused);
    void finishOutside(const Batch &photos);
    void dropWork();
    bool isDiskAway() const;
    bool mayBeAway();
    bool startsOver();
    TMReturnStatus end(int error = 0);
    void writeSidecars() const;

    bool staysInPlace() const { return m_settings.moveCopy == ImportSettings::AddInPlace; }
    bool wantsPreviews() const;
    /// Who browses a folder isn't stopped; who empties a card has to know what stays there.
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
    std::atomic<bool> m_hasEnded{false}; ///< also by a failure
    std::atomic<bool> m_cancelled{false};
    std::atomic<int> m_total{0};
    std::atomic<int> m_done{0};
    QString m_folderName; ///< under the data lock

    // Known from the first run on
    ImportSettings m_settings;
    DbIndex m_catalog = 0;
    bool m_isScan = false; ///< of a browsed folder, for the cache catalog
    AssetPtr<ContainerAsset> m_target;
    std::unique_ptr<ImportAssetScanner> m_scanner; ///< until all files are listed
    bool m_wasDiskAway = false;                    ///< since the list was begun
    bool m_tellsOfDisk = true;                     ///< that it's away; false once the batch has photos, and does so itself
    bool m_isLastTry = false;                      ///< until something can be read; see mayBeAway()
    std::unique_ptr<ImportPlaces> m_places;
    std::unique_ptr<ImportNames> m_names;
    std::shared_ptr<NewVersions> m_versions;
    std::unique_ptr<KnownPhotos> m_known;
    std::unique_ptr<PhotoRows> m_rows;
    std::unique_ptr<PhotoTransfer> m_transfer;

    // On their way through the import
    QList<ImportMasterTable::ImportMaster> m_listed; ///< to be stored
    std::deque<ImportMasterTable::ImportMaster> m_waiting;
    std::deque<ImportMasterTable::ImportMaster> m_unread; ///< to be tried once more at the end
    QList<ImportMasterTable::ImportMaster> m_changed; ///< photos of the catalog whose files have changed, or may be back
    std::deque<IncomingPtr> m_incoming;               ///< being read
    Batch m_copying;
    AssetPtr<ImportWork> m_copyWork;
    Batch m_batch;                                     ///< to be written next
    QList<ImportMasterTable::ImportMaster> m_finished; ///< to be marked so by the next transaction
    TMWaitList m_queueAnswers{nullptr};                ///< the lock of the next two
    int m_unanswered = 0;                              ///< portions that a queue hasn't written down yet
    QList<ImportMasterTable::ImportMaster> m_queued;   ///< finished since the last transaction, as their queue has them
    QList<LeftOut> m_leftOut;
    QList<LeftOut> m_passedOver; ///< by the scanner: no photos, so they are named last

    size_t m_batchSize = 16;
    QElapsedTimer m_sinceBatch;
    QHash<QString, Folders> m_folders; ///< by real folder and stored one

public:
    // --- Neither program uses what follows

    /// See CatalogFolders::make(). The other arguments are of no account.
    static bool DBmkdirRecursive(const BaseAssetPtr &, const QString &path, bool, DbIndex catalog, bool reference);
};
