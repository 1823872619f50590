#pragma once

#include "tasks/assets/AssetPtr.h"

#include <QRect>

class CBasicImageView;
class IImageController;
class QPainter;
class VersionAsset;
class ViewImage;

/// Paints the photo of a controller.
class IImageRenderer
{
public:
    virtual ~IImageRenderer() = default;
    virtual void paint(QPainter &painter, const QRect &exposed) = 0;
    virtual IImageController *controller() const = 0;
};

/// Says what a CBasicImageView shows, and how large.
class IImageController
{
public:
    virtual ~IImageController() = default;
    /// Null while there is none, like the next two.
    virtual AssetPtr<VersionAsset> versionAsset() const = 0;
    virtual CBasicImageView *imageView() const = 0;
    virtual ViewImage *viewImage() const = 0;
    /// Screen pixels per pixel of the photo.
    virtual double zoom() const = 0;
    /// On the screen; -1 x -1 when it isn't known.
    virtual QSize imageSize() const = 0;
    virtual void viewResized() = 0;
    virtual IImageRenderer *imageRenderer() const = 0;
};

/// A controller that also implements this is steered by keys and clicks on its view.
class ISlideshowControls
{
public:
    virtual ~ISlideshowControls() = default;
    virtual void prevImage() = 0;
    virtual void nextImage() = 0;
    virtual void startShow() = 0;
    virtual void stopShow() = 0;
    virtual bool isPlaying() const = 0;
    virtual void setFullScreen(bool on) = 0;
    virtual bool isFullScreen() const = 0;
};
