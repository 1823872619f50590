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

/// The data for the adjustments page: a small merge to show at once, and everything that the complete merge needs.
struct ComposeEvent
{
    ComposedDataSet preview;
    QList<HDRImage> images;
    QList<ImageMasks> masks; ///< one for each photo, or none
    ComposeOptions options;
    ExternalOptimizationParams look; ///< the look before the user changes it
};

/// The data for the fine-tune page.
struct Toned
{
    HDRImage image;
    bool grey = false;
};

/// Passes data between pages on the way forward. Pages exchange only values, and never access each other.
class ForwardNotifiable
{
public:
    virtual ~ForwardNotifiable() = default;

    /// Calls `go` with the data for the next page, immediately or after some work. Doesn't call it if the page refuses.
    /// Calls after another page was shown have no effect.
    virtual void forwardTransfer(std::function<void(std::any)> go) { go({}); }
    /// Receives the data from the previous page, just before this page is shown.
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
    /// Opens the photos that were named on the command line. Called only for the first page.
    virtual void openPhotos(const QStringList &) {}

signals:
    /// The user wants to see the next page, or the previous one.
    void forwards();
    void backwards();
};
