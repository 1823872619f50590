#pragma once

#include "tasks/io/IoAsset.h"

/// Takes the photos of one folder that are gone from the disk out of a catalog: see PhotosAside. Meant for the cache catalog, whose
/// folders change behind its back. Nothing on the disk is touched, and a folder that can't be reached, as on a card that was taken
/// out, or that is quite empty, keeps everything.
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
