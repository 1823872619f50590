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

/// A tile's pictures while somebody works on them.
struct TilePictures
{
    std::shared_ptr<BImage> image;
    bool shared = false; ///< the image is also another tile's
    std::unique_ptr<BImage> temp;
    std::unique_ptr<BImage> mainLayer;
    bool needsBlending = false;
};

/// One cell of one step of a tile stack: its finished picture, and the work of the run that computes it.
///
/// The picture calls mean the picture in work for the thread that runs the tile, and for one that fills it from outside (see
/// Filling). For all others image() is the last finished picture: take it once, and hold it while you read.
class StackTile : public Asset
{
public:
    StackTile(TileStack *stack, Allocator *allocator, int step, int col, int row);
    ~StackTile() override;

    const int step;
    const int col;
    const int row;
    const int x; ///< of the first pixel, without padding, in the step's picture
    const int y;

    AssetPtr<TileStack> stack() const;
    /// The part that lies inside the picture.
    QSize activeSize() const;

    // --- Pictures

    std::shared_ptr<BImage> image() const;
    /// Takes the image over, or copies its pixels. The one before goes by itself: hold its image() if you still read it.
    void setImage(BImage *image, bool adopt);
    /// Shows a picture that others also read. The next step that works in place gets a copy.
    void setImage(const std::shared_ptr<BImage> &shared);
    /// The tile's image() if it has that format, else a new one of it, without values.
    std::shared_ptr<BImage> imageOfFormat(int channels, int bytesPerChannel, int pad);

    // These last until the step, or the filling, is done.
    BImage *tempImage();
    BImage *mainLayerImage() const;
    void copyIntoMainLayerImage(const BImage *image);

    // --- Work of layer filters

    /// By the layer's position. One plane of 16 bits; null where the layer has no effect.
    BImage *alphaImage(int position) const;
    void setAlphaImage(int position, BImage *image);
    /// 0: none yet, 1: allocated, 2: rendered.
    int &alphaState();
    /// Takes over the masks that were last drawn for this cell. False if there are none that fit.
    bool findMasks();
    /// All are drawn: others may have them, and change them no more.
    void shareMasks();
    /// The regions drawn so far, as positions of layer and region.
    QList<QPair<int, int>> &alphaKeys();
    /// Assets held while regions are drawn.
    AutoUser &uses();
    /// The layer's result in tempImage() has to be blended into the tile.
    bool needsBlending() const;
    void setNeedsBlending(bool needed);

    // --- What the step needs

    /// Of the step that runs now. Each entry is used until the step is done.
    QList<BaseAssetPtr> prerequisites() const;

    // --- What others deliver

    /// Another tile's run passed through this step: this is its picture. Does nothing if the tile is valid or queued.
    void setCachedRevision(const std::shared_ptr<BImage> &image, int revision, int workingSpace,
                           const QMap<QString, QVariant> &properties = {});
    /// The tile has been filled from outside, or couldn't be. With the wait list locked, which this unlocks. Any revision of
    /// the stack but the newest is stale: then the filled picture goes, and the waiters hear 4242.
    void setRenderedRevision(int revision, int error);

    // --- What the picture is

    /// The working space of the pixels; see TileStack::workingSpace().
    int workingSpace() const;
    /// Named values that raw steps leave for later ones.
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

    // Under the stack's gridMutex
    std::shared_ptr<BImage> m_image;
    int m_revision = 0;
    int m_workingSpace = -1;
    QMap<QString, QVariant> m_properties;
    std::shared_ptr<const TileMasks> m_masks; // for later runs
    std::optional<int> m_delivered; // by a renderer, for the run that waits for it

    std::unique_ptr<TileWork> m_work;       // of the thread that runs the tile
    std::unique_ptr<TilePictures> m_filled; // of the one that fills it
    std::once_flag m_proxyMade;
    std::unique_ptr<PluginTileImpl> m_proxy;

public:
    // --- Neither program uses what follows

    void deleteAlphaImage(int position) { setAlphaImage(position, nullptr); }
    /// For a filter that finds out late. Then throw TMReturnStatus(2): the step runs again with the longer list.
    void addLatePrerequisite(const BaseAssetPtr &asset);
    int revision() const;
};
