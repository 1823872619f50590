#pragma once

#include "batch/work/BatchItem.h"
#include "tasks/assets/Asset.h"

#include <QDateTime>
#include <QDeadlineTimer>

class ImageMasterAsset;
class OutputAsset;
class ProxyVersionAsset;
class VersionAsset;

/// Creates the output files of one item. The first run only loads the photo in advance. After activate(), the next run
/// creates the outputs one after the other.
///
/// All file names are reserved before anything is written, and also noted in the job's log if it has one. An output
/// never replaces an original. A run ends with one of these errors if the item can be processed later:
/// OutputAsset::diskFull, `folderAway` if the folder of the photo or of an output is missing,
/// BError::NoDatabaseConnection if the photo's catalog is missing, or EIO if the photo should be tried once more.
class BatchAsset : public Asset
{
public:
    static constexpr int folderAway = ENODEV;

    /// Copies what it needs from the item, which must not change during this call.
    BatchAsset(const BatchItem &item, const QString &queueName);
    ~BatchAsset() override;

    /// True once the item is done, even if it has failed.
    bool valid() override { return m_isDone; }
    /// True if outputs couldn't be created. Call it after the run has ended.
    bool hasFailed() const { return m_hasFailed; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("Batch"); }

    /// Lets the next run create the outputs.
    void activate() { m_isActive = true; }
    /// True once the file names are reserved, so that the next photo can reserve its own. Requestors are notified.
    bool isNamed() const { return m_isNamed; }
    /// True once the last picture is encoded, so that the next photo can start while the file is completed. Requestors
    /// are notified.
    bool isAlmostDone() const { return m_isAlmostDone; }
    /// Returns one path for each output, see BatchItem::paths. Call it after the run has ended.
    QStringList paths() const { return m_paths; }
    /// Returns the folder that is missing, or whose disk is full.
    QString folder() const;
    /// Returns the photo's name and what went wrong, for the user. Empty if nothing did. If the item hasn't failed, its
    /// files were created, but the photo's file is damaged, or the original of a move can't be deleted. `hasFailed`:
    /// pass true after a run that was aborted because something couldn't be loaded, as this object doesn't know that.
    QString problem(bool hasFailed) const;
    NameTaken nameTaken() const { return m_nameTaken; }
    /// True if a copy of the photo existed already, so that none was made.
    bool wasAlreadyCopied() const { return m_wasAlreadyCopied; }
    /// Notes in the job's log that the item has ended. run() calls it, unless it was aborted because something couldn't
    /// be loaded.
    void end(bool hasFailed);

private:
    struct Inputs
    {
        AssetPtr<VersionAsset> version;
        AssetPtr<ImageMasterAsset> master;
        QString photo;
    };

    Inputs gather(AutoUser &user);
    BaseAssetPtr preflightAsset(const Inputs &inputs) const;
    void reserveNames(const Inputs &inputs);
    QString reservePicture(const OutputFormat &output, const QString &wanted, const Inputs &inputs);
    QString reserveCopy(const CopyOutputFormat &output, const QString &wanted, const Inputs &inputs);
    bool reserveFree(const QString &path);
    bool makes(const OutputFormat &output) const;
    bool finds(const CopyOutputFormat &output, const QString &path, const Inputs &inputs);
    bool hasMovedCopy(const CopyOutputFormat &output, const QString &photo) const;
    bool isUpToDate(const ImageMasterAsset &master);
    bool makeOutputs(AutoUser &user);
    bool importMoved();
    void makeOutput(const Inputs &inputs, AutoUser &user);
    void finishCopy(AutoUser &user);
    void render(const FileOutputFormat &output, const QString &path, const Inputs &inputs, AutoUser &user);
    void finishOutput(const FileOutputFormat &output, const QString &path);
    void giveUpNames();
    QSet<QString> folders() const;
    void stopIfAway(const QString &folder);
    void stopIfAnyIsAway();
    void stopIfFirstTry(const QString &folder);
    void removeMisplaced() const;
    void stopIfNoRoom(const QString &folder);

    // Copied from the item
    const DbID m_versionId;
    QString m_name;
    const QString m_jobName, m_queueName, m_destDir;
    const bool m_relativeDest;
    const MadeOutputs m_made;
    const std::shared_ptr<const OutputFormats> m_outputs;
    const std::shared_ptr<BatchJob> m_job;
    const int m_number;
    const bool m_wasTried; ///< see stopIfFirstTry()
    const quint64 m_order; ///< counts the objects since the start of the program

    std::atomic<bool> m_isActive{false};
    std::atomic<bool> m_isAlmostDone{false};
    std::atomic<bool> m_isDone{false};
    bool m_hasFailed = false;
    QString m_problem;
    BaseAssetPtr m_preflight;
    AutoUser m_kept; ///< keeps the photo's loaded data in memory for all outputs
    QStringList m_paths; ///< one for each output; empty for outputs without a file
    NameTaken m_nameTaken = NameTaken::No;
    bool m_wasAlreadyCopied = false;
    QString m_troubledFolder;
    /// How long to wait until the catalog has read changes in the sidecar, see isUpToDate().
    QDeadlineTimer m_refreshDeadline{QDeadlineTimer::Forever};
    QDateTime m_begun; ///< when the first output was started
    std::atomic<bool> m_isNamed;
    QList<qsizetype> m_remainingOutputs; ///< the outputs that aren't complete; the first one is in progress
    AssetPtr<ProxyVersionAsset> m_proxy;
    QStringList m_proxyPresets;
    AssetPtr<OutputAsset> m_output;
    BaseAssetPtr m_copying;
};
