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

/// Determines what a CBasicImageView shows, and at which size.
class IImageController
{
public:
    virtual ~IImageController() = default;
    /// These three functions return null if there is none.
    virtual AssetPtr<VersionAsset> versionAsset() const = 0;
    virtual CBasicImageView *imageView() const = 0;
    virtual ViewImage *viewImage() const = 0;
    /// Screen pixels per pixel of the photo.
    virtual double zoom() const = 0;
    /// The size on the screen, or -1 x -1 if it is unknown.
    virtual QSize imageSize() const = 0;
    virtual void viewResized() = 0;
    virtual IImageRenderer *imageRenderer() const = 0;
};

/// If a controller also implements this interface, keys and clicks in its view control it.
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
