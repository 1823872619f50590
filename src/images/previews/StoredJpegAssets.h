#pragma once

#include "tasks/io/IoDataAsset.h"

class VersionAsset;

/// The thumbnail that the catalog keeps for a version.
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
