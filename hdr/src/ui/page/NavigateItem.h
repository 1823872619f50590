#pragma once

#include "EngineAdapt/ComposeOptions.h"
#include "EngineAdapt/ImageMasks.h"
#include "HDREngine/merge/ComposedDataSet.h"
#include "io/HDRImage.h"
#include "presets/ExternalOptimizationParams.h"

#include <QObject>

#include <any>
#include <functional>

class HDRImageScenePivot;

/// What the adjustments page gets: a small merge to show at once, and what it takes to make the whole one.
struct ComposeEvent
{
    ComposedDataSet preview;
    QList<HDRImage> images;
    QList<ImageMasks> masks; ///< one for each photo, or none
    ComposeOptions options;
    ExternalOptimizationParams look; ///< to begin with
};

/// What the fine-tune page gets.
struct Toned
{
    HDRImage image;
    bool grey = false;
};

/// A page that the user reaches from the one before it. What it hands over is a value; nobody reaches into another page.
class ForwardNotifiable
{
public:
    virtual ~ForwardNotifiable() = default;

    /// Calls `go` with what the next page needs, at once or after some work; a page that refuses doesn't call. A call that
    /// comes when the page has changed already does nothing.
    virtual void forwardTransfer(std::function<void(std::any)> go) { go({}); }
    /// What the page before has made, just before this one shows.
    virtual void afterForwardNavigateIn(const std::any &) {}
};

/// The same on the way back.
class BackwardNotifiable
{
public:
    virtual ~BackwardNotifiable() = default;

    virtual void backwardTransfer(std::function<void(std::any)> go) { go({}); }
    virtual void afterBackwardNavigateIn(const std::any &) {}
};

class NavigateItem : public QObject, public ForwardNotifiable, public BackwardNotifiable
{
    Q_OBJECT
public:
    using QObject::QObject;

    virtual QWidget *itemWidget() const = 0;
    virtual HDRImageScenePivot *pivot() const = 0;
    /// The photos that were named at the program's start go to its first page.
    virtual void openPhotos(const QStringList &) {}

signals:
    /// The user wants to go on, or back.
    void forwards();
    void backwards();
};
