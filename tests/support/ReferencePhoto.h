#pragma once

#include "support/ReferenceScene.h"

#include <QImage>

/// Returns the whole scene as a photo of the given size, which should have an aspect ratio of 3:2.
inline QImage referencePhoto(QSize size)
{
    QImage photo(size, QImage::Format_RGB32);
    for (int y = 0; y < size.height(); ++y)
        for (int x = 0; x < size.width(); ++x) {
            const auto [red, green, blue] = ReferenceScene::colour(x * ReferenceScene::width / size.width(), y * ReferenceScene::height / size.height());
            photo.setPixel(x, y, qRgb(qRound(255 * red), qRound(255 * green), qRound(255 * blue)));
        }
    return photo;
}
