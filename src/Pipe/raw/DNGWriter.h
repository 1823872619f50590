#pragma once

#include "Asset/version/PipeVersion.h"

class CameraReader;
class ExifList;

/// Writes the raw data of a photo, as the sensor has delivered them, to a DNG file.
class DNGWriter : public IoAsset
{
public:
    /// `samples` are those of the reader. `metadata` describes the shot, and may be empty. If this returns false, an
    /// existing file is unchanged.
    static bool write(const CameraReader &reader, const TBufferedPointer<unsigned short> &samples, const QString &fileName,
                      const ExifList &metadata);

    // --- Neither program uses what follows

    /// Like write(), as an asset. Its run ends with error 1 if the file can't be written.
    DNGWriter(const AssetPtr<PipeVersion> &version, const BString &fileName);
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("DNGWriter"); }

private:
    const AssetPtr<PipeVersion> m_version;
};
