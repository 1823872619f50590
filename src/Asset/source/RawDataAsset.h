#pragma once

#include "tasks/io/IoDataAsset.h"

class ImageMasterAsset;

/// The encoded picture data of a file: for the raw decoder, or a JPEG for the pipeline.
class RawDataAsset : public IoDataAsset
{
public:
    explicit RawDataAsset(ImageMasterAsset *master);

    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("RawData"); }

    static Allocator *s_allocator;

    // --- Neither program uses what follows

    /// Blocks until the data isn't used any more, and deletes it. The next request reads it again.
    void invalidate();
};
