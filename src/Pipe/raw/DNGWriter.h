#pragma once

#include "Asset/version/PipeVersion.h"

class CameraReader;
class ExifList;

/// Writes a photo's raw data, as the sensor gave them, into a DNG file.
class DNGWriter : public IoAsset
{
public:
    DNGWriter(const AssetPtr<PipeVersion> &version, const BString &fileName);

    /// Ends with error 1 when the file can't be written; what stood there before is still there then.
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("DNGWriter"); }

    /// The work itself. The samples are those of the reader; the metadata, which may be empty, tell of the shot.
    static bool write(const CameraReader &reader, const TBufferedPointer<unsigned short> &samples, const QString &fileName,
                      const ExifList &metadata);

private:
    const AssetPtr<PipeVersion> m_version;
};
