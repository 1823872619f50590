#pragma once

#include "tasks/io/IoDataAsset.h"

class VersionAsset;

/// A version's thumbnail in the catalog.
class VersionThumbJpegAsset : public IoDataAsset
{
public:
    explicit VersionThumbJpegAsset(VersionAsset *version);

    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("VersionThumbJpeg"); }
};

/// A version's file in the preview cache.
class VersionPreviewJpegAsset : public IoDataAsset
{
public:
    explicit VersionPreviewJpegAsset(VersionAsset *version);

    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("VersionPreviewJpeg"); }
};
