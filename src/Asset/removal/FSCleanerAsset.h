#pragma once

#include "tasks/io/IoAsset.h"

/// Sets aside the photos of one folder whose files don't exist any more; see PhotosAside. Used for the cache, because
/// other programs may change browsed folders. Changes nothing on the disk. Keeps all photos if the folder is empty or
/// can't be read.
class FSCleanerAsset : public IoAsset
{
public:
    explicit FSCleanerAsset(const DbID &container, Allocator *allocator = s_heavyAllocator);

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("FSCleaner"); }

private:
    std::atomic<bool> m_valid{false};
};
