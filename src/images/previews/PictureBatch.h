#pragma once

#include "tasks/io/IoAsset.h"

#include <vector>

class SafeFile;
class VersionAsset;

/// Stores the pictures of several versions at once, as the disk takes as long for one as for twenty. Pictures that are
/// added while others are being stored join the next batch.
///
///     if (!m_entry)
///         m_entry = PictureBatch::add(version, thumb, std::move(preview));
///     m_entry->batch->need(user);
///     return m_entry->isStored;
class PictureBatch : public IoAsset
{
public:
    struct Entry
    {
        AssetPtr<PictureBatch> batch;
        AssetPtr<VersionAsset> version;
        QByteArray thumb;
        std::unique_ptr<SafeFile> preview; ///< a temporary file, to be put in place
        DbID thumbID = {};
        bool isStored = false;             ///< final when the batch is valid
    };

    static std::shared_ptr<Entry> add(const AssetPtr<VersionAsset> &version, const QByteArray &thumb, std::unique_ptr<SafeFile> preview);

    /// Not the io resource: the batch mostly waits for the disk, and the only io thread has to read files meanwhile.
    TMResource *resource() const override;
    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    void dequeued() override;
    QString caption() override { return QStringLiteral("PictureBatch"); }

private:
    PictureBatch() : IoAsset({}, s_allocator) {}
    AssetPtr<PictureBatch> begin();
    void end();

    static std::mutex s_lock;
    static AssetPtr<PictureBatch> s_open;    ///< the one that takes new pictures
    static AssetPtr<PictureBatch> s_storing;
    std::vector<std::weak_ptr<Entry>> m_entries;
    std::atomic<bool> m_valid{false};
};
