#pragma once

#include "cameras/readers/CameraReader.h"

/// Common functions of the readers for finished pictures, whose pixels the pipeline decodes.
class RenderedReader : public CameraReader
{
public:
    explicit RenderedReader(const BString &path) : CameraReader(path) { dataFormat = Rendered; }

protected:
    /// Sets the size. Returns false if pictures of that size aren't supported.
    bool takeSize(qint64 width, qint64 height, ExifList &facts);
    /// Sets the profile from the file, if it can be used for colour pictures.
    void takeProfile(const QByteArray &profile);
};
