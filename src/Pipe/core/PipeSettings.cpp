/*
 * Sets the default tile dimensions and collects the fixed properties of a tile stack on
 * construction.
 */
#include "Pipe/core/PipeSettings.h"

#include "Asset/version/PipeVersion.h"

int TileSize::s_width = 256;
int TileSize::s_height = 256;
// Applies to each side, so a full tile of 256 x 256 measures 264 x 264 with its padding.
int TileSize::s_pad = 4;

static PipeSettings::FileType fileTypeOf(const BString &camera, const ExtraPipeSettings *extra)
{
    // Extra settings take precedence over the camera's name. A name that matches none of these
    // cases counts as raw.
    if (extra || camera == QLatin1String("Other"))
        return PipeSettings::OtherSource;
    if (camera == QLatin1String("GenericJpeg"))
        return PipeSettings::PlainJpeg;
    if (camera == QLatin1String("GenericTiff"))
        return PipeSettings::PlainTiff;
    return PipeSettings::CameraRaw;
}

PipeSettings::PipeSettings(int mip, bool crop, QSize tileSize, int tilePad, PipeVersion *version, const BString &camera,
                           ExtraPipeSettings *extra)
    : mip(mip)
    , crop(crop)
    , tileSize(tileSize)
    , tilePad(tilePad)
    , version(version)
    , cameraReader(version ? version->cameraReader() : nullptr)
    , fileType(fileTypeOf(camera, extra))
    , extra(extra)
{
}

PipeSettings::~PipeSettings() = default;
