#pragma once

#include "io/HDRBaseImage.h"

#include <QImage>
#include <QMetaType>

/// A small image of a photo, with the photo's attributes.
class HDRThumbnailImage : public HDRBaseImage
{
public:
    HDRThumbnailImage() = default;
    HDRThumbnailImage(const QImage &image, const HDRBaseImage &base) : HDRBaseImage(base), thumbnail(image) {}

    QImage thumbnail;
};

Q_DECLARE_METATYPE(HDRThumbnailImage)
