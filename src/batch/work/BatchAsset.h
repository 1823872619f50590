#pragma once

#include "batch/work/BatchItem.h"
#include "tasks/assets/Asset.h"

#include <QDateTime>
#include <QDeadlineTimer>

class ImageMasterAsset;
class OutputAsset;
class ProxyVersionAsset;
class VersionAsset;

/// Makes the files of one item. It is first run to have the photo read ahead; then, once it may work, it makes one output after
/// the other.
///
/// All names are its own before anything is written: they are reserved and, where the item belongs to a job, written down. No
/// output ever takes the place of an original. Where the disk has no room for a file, the run ends with OutputAsset::diskFull, while the
/// target's folder or the photo's own is away with folderAway, and while the photo's catalog is away with BError::NoDatabaseConnection:
/// the item can be made later.
class BatchAsset : public Asset
{
public:
    static constexpr int folderAway = ENODEV;

    /// Takes what it needs from the item, which must not change meanwhile.
    BatchAsset(const BatchItem &item, const QString &queueName);
    ~BatchAsset() override;

    /// All is done.
    bool valid() override { return m_isDone; }
    /// Once all is done.
    bool hasFailed() const { return m_hasFailed; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("Batch"); }

    /// From the next run on it makes its outputs.
    void activate() { m_isActive = true; }
    /// Its files have their names, so the next photo can have its own. Followers hear of it.
    bool isNamed() const { return m_isNamed; }
    /// Only its last file is still being written, so the next photo can begin. Followers hear of it.
    bool isAlmostDone() const { return m_isAlmostDone; }
    /// Once it has ended.
    QStringList paths() const { return m_paths; }
    /// The folder that is full or away.
    QString folder() const;
    /// With the photo's name, for the user; empty if all went well. Without a failure all files were made, but the original is still there.
    /// A run that had to stop for something that can't be loaded doesn't know that it has failed.
    QString problem(bool hasFailed) const;
    NameTaken nameTaken() const { return m_nameTaken; }
    /// A copy of the photo lay in its folder already, and wasn't made again.
    bool wasThere() const { return m_wasThere; }
    /// Notes on the disk that it makes no more files. It does so itself, unless it had to stop for something that can't be loaded.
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
    QString reservePicture(const OutputFormat &output, const QString &wanted, qsizetype count, const Inputs &inputs);
    QString reserveCopy(const CopyOutputFormat &output, const QString &wanted, const Inputs &inputs);
    bool reserveFree(const QString &path);
    bool makes(const OutputFormat &output) const;
    bool finds(const CopyOutputFormat &output, const QString &path, const Inputs &inputs);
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
    void tryAgain(const QString &folder);
    void removeMisplaced() const;
    void stopIfNoRoom(const QString &folder);

    // Of the item
    const DbID m_versionId;
    QString m_name;
    const QString m_jobName, m_queueName, m_destDir;
    const bool m_relativeDest;
    const MadeOutputs m_made;
    const std::shared_ptr<const OutputFormats> m_outputs;
    const std::shared_ptr<BatchJob> m_job;
    const int m_number;
    const bool m_wasTried; ///< see tryAgain()
    const quint64 m_order; ///< among all of this run

    std::atomic<bool> m_isActive{false};
    std::atomic<bool> m_isAlmostDone{false};
    std::atomic<bool> m_isDone{false};
    bool m_hasFailed = false;
    QString m_problem;
    BaseAssetPtr m_preflight;
    AutoUser m_kept; ///< until the end: what all outputs are made from
    QStringList m_paths; ///< by output; empty where it makes none
    NameTaken m_nameTaken = NameTaken::No;
    bool m_wasThere = false;
    QString m_troubledFolder;
    QDeadlineTimer m_refreshed{QDeadlineTimer::Forever}; ///< until when it waits for edits that the catalog takes over from the sidecar
    QDateTime m_begun; ///< when it began to write files
    std::atomic<bool> m_isNamed;
    QList<qsizetype> m_left; ///< the outputs that are still to be made, with the one in work
    AssetPtr<ProxyVersionAsset> m_proxy;
    QStringList m_proxyPresets;
    AssetPtr<OutputAsset> m_output;
    BaseAssetPtr m_copying;
};
