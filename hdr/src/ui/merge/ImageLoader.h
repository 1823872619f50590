#pragma once

#include "base/Outcome.h"
#include "io/HDRImage.h"

#include <QImage>

#include <functional>

class DefaultProgressDelegate;

/// A photo as the merge and split pages take it up.
struct LoadedPhoto
{
    HDRImage image;
    QImage thumbnail;

    /// Computes the thumbnail: not for the GUI thread.
    explicit LoadedPhoto(const HDRImage &image);
};

namespace ImageLoader {

/// Decodes up to three photos at once. As soon as one and all before it are done, `loaded` gets it in the GUI thread: so they
/// come in the order of their paths, whether they could be read or not. Call it in a task.
void loadImages(const QStringList &paths, DefaultProgressDelegate &task,
                const std::function<void(const QString &path, Outcome<LoadedPhoto>)> &loaded);

}
