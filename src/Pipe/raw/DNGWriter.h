#pragma once

#include "Asset/version/PipeVersion.h"

class CameraReader;
class ExifList;

/// Writes a photo's raw data, as the sensor gave them, into a DNG file.
class DNGWriter : public IoAsset
{
public:
    /// The samples are those of the reader; the metadata, which may be empty, tell of the shot. What stood there before is still
    /// there after a false.
    static bool write(const CameraReader &reader, const TBufferedPointer<unsigned short> &samples, const QString &fileName,
                      const ExifList &metadata);

    // --- Neither program uses what follows

    /// The same as an asset, which ends with error 1 when the file can't be written.
    DNGWriter(const AssetPtr<PipeVersion> &version, const BString &fileName);
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("DNGWriter"); }

private:
    const AssetPtr<PipeVersion> m_version;
};
