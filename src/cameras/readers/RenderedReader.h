#pragma once

#include "cameras/readers/CameraReader.h"

/// What readers of finished pictures have in common. The pipeline decodes their pixels.
class RenderedReader : public CameraReader
{
public:
    explicit RenderedReader(const BString &path) : CameraReader(path) { dataFormat = Rendered; }

protected:
    /// Takes the size over, if pictures of that size are worked on.
    bool takeSize(qint64 width, qint64 height, ExifList &facts);
    /// Takes a profile that came with the file over, if it can be used for colour pictures.
    void takeProfile(const QByteArray &profile);
};
