#pragma once

#include "Pipe/core/PipeFilter.h"
#include "tasks/assets/Asset.h"

#include <QMap>
#include <QVariant>

#include <optional>

class BImage;
class CLBatch;
class PluginTileImpl;
class TileStack;
struct TileMasks;
struct TileWork;

/// The pictures of a tile while it is being computed or filled.
struct TilePictures
{
    std::shared_ptr<BImage> image;
    bool shared = false; ///< another tile uses the same image
    std::unique_ptr<BImage> temp;
    std::unique_ptr<BImage> mainLayer;
    bool needsBlending = false;
};

/// One cell of one step in a tile stack: its finished picture, and the state of the run that computes it.
///
/// On the thread that runs the tile, and on one that fills it from outside (see Filling), the picture functions refer
/// to the picture in progress. On all other threads, image() returns the last finished picture: call it once, and hold
/// the result while you read it.
class StackTile : public Asset
{
public:
    StackTile(TileStack *stack, Allocator *allocator, int step, int col, int row);
    ~StackTile() override;

    const int step;
    const int col;
    const int row;
    const int x; ///< position of the first pixel, without padding, in the step's picture
    const int y;

    AssetPtr<TileStack> stack() const;
    /// The size of the part that is inside the picture.
    QSize activeSize() const;

    // --- Pictures

    std::shared_ptr<BImage> image() const;
    /// Takes ownership of the image if `adopt`, otherwise copies its pixels. Releases the previous image: hold the
    /// result of image() if you still read it.
    void setImage(BImage *image, bool adopt);
    /// Sets a picture that others also read. The next step that works in place gets a copy.
    void setImage(const std::shared_ptr<BImage> &shared);
    /// Returns the tile's image() if it has this format, otherwise a new, uninitialised one.
    std::shared_ptr<BImage> imageOfFormat(int channels, int bytesPerChannel, int pad);

    // These are valid until the end of the step, or of the filling.
    BImage *tempImage();
    BImage *mainLayerImage() const;
    void copyIntoMainLayerImage(const BImage *image);

    // --- Work of layer filters

    /// Returns the mask of the layer at this position, in one plane with 16 bits. Null if the layer has no effect.
    BImage *alphaImage(int position) const;
    void setAlphaImage(int position, BImage *image);
    /// 0: no masks yet, 1: allocated, 2: rendered.
    int &alphaState();
    /// Reuses the masks that were last drawn for this cell. Returns false if there are none that fit.
    bool findMasks();
    /// Publishes the masks for other tiles when all are drawn. Don't change them afterwards.
    void shareMasks();
    /// The regions drawn so far, as the positions of layer and region.
    QList<QPair<int, int>> &alphaKeys();
    /// Holds assets while regions are drawn.
    AutoUser &uses();
    /// True if the layer's result in tempImage() has to be blended into the tile.
    bool needsBlending() const;
    void setNeedsBlending(bool needed);

    // --- Prerequisites

    /// Returns the prerequisites of the current step. They stay in use until the end of the step.
    QList<BaseAssetPtr> prerequisites() const;

    // --- Results from other tiles and renderers

    /// Sets the picture that the run of another tile has computed in passing. Ignored if this tile is valid or queued.
    void setCachedRevision(const std::shared_ptr<BImage> &image, int revision, int workingSpace,
                           const QMap<QString, QVariant> &properties = {});
    /// Ends the filling of the tile from outside, with an error if it has failed. Call it with the wait list locked;
    /// unlocks it. If `revision` isn't the latest one of the stack, discards the picture, and the waiters receive
    /// TaskError::Outdated.
    void setRenderedRevision(int revision, int error);

    // --- Properties of the picture

    /// The working space of the pixels; see TileStack::workingSpace().
    int workingSpace() const;
    /// Named values that raw steps pass to later steps.
    QMap<QString, QVariant> properties() const;
    void setProperty(const QString &name, const QVariant &value);

    PluginTileImpl *proxy();

    bool valid() override;
    void purge() override;
    void queued() override;
    void dequeued() override;
    QString caption() override;
    TMReturnStatus run() override;

private:
    friend class TileStack;

    TilePictures *picturesInWork() const;
    TilePictures &pictures();
    TileWork &work() const;

    TMReturnStatus compute();
    bool isOver(int &error) const;
    void searchBack();
    void runStep();
    void finishStep();
    std::shared_ptr<CLBatch> batchForDevice() const;
    bool runOnDevice();
    void startInputs(int step);
    void awaitInputs(int step);
    void releaseInputs(int step);
    void dropWork();
    TMReturnStatus finish(int error);

    TileStack *const m_stack;

    // Protected by the stack's gridMutex
    std::shared_ptr<BImage> m_image;
    int m_revision = 0;
    int m_workingSpace = -1;
    QMap<QString, QVariant> m_properties;
    std::shared_ptr<const TileMasks> m_masks; // for later runs
    std::optional<int> m_delivered; // error of a renderer, for the run that waits for it

    std::unique_ptr<TileWork> m_work;       // of the thread that runs the tile
    std::unique_ptr<TilePictures> m_filled; // of the thread that fills it
    std::once_flag m_proxyMade;
    std::unique_ptr<PluginTileImpl> m_proxy;

public:
    // --- Neither program uses what follows

    void deleteAlphaImage(int position) { setAlphaImage(position, nullptr); }
    /// For filters that notice late that they need an asset. Afterwards, throw TMReturnStatus(2): the step runs again
    /// with the longer list.
    void addLatePrerequisite(const BaseAssetPtr &asset);
    int revision() const;
};
