#pragma once

#include "base/Outcome.h"
#include "io/HDRImage.h"

#include <QImage>

#include <functional>

class DefaultProgressDelegate;

/// A photo for the merge and split pages, with its thumbnail.
struct LoadedPhoto
{
    HDRImage image;
    QImage thumbnail;

    /// Computes the thumbnail, so don't call it in the GUI thread.
    explicit LoadedPhoto(const HDRImage &image);
};

namespace ImageLoader {

/// Decodes up to three photos at once. Calls `loaded` in the GUI thread for each photo, whether it could be read or
/// not, in the order of the paths. Call it in a task.
void loadImages(const QStringList &paths, DefaultProgressDelegate &task,
                const std::function<void(const QString &path, Outcome<LoadedPhoto>)> &loaded);

}
