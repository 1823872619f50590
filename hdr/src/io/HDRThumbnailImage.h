#pragma once

#include "io/HDRBaseImage.h"

#include <QImage>
#include <QMetaType>

/// A small picture that stands for a photo, with what is known about it.
class HDRThumbnailImage : public HDRBaseImage
{
public:
    HDRThumbnailImage() = default;
    HDRThumbnailImage(const QImage &image, const HDRBaseImage &base) : HDRBaseImage(base), thumbnail(image) {}

    QImage thumbnail;
};

Q_DECLARE_METATYPE(HDRThumbnailImage)
