#pragma once

#include "tasks/io/IoDataAsset.h"

class ImageMasterAsset;

/// What a file has of picture data, as it lies there: for the raw decoder, or of a JPEG for the pipeline.
class RawDataAsset : public IoDataAsset
{
public:
    explicit RawDataAsset(ImageMasterAsset *master);

    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("RawData"); }

    static Allocator *s_allocator;

    // --- Neither program uses what follows

    /// Waits until nobody uses the data, and drops them: the next who asks has them read again.
    void invalidate();
};
