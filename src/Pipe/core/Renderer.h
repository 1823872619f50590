#pragma once

#include "tasks/assets/Asset.h"

#include <map>

class StackTile;
class TileStack;

/// Fills the tiles of a step that can't be computed one by one, for example because a file can only be read from the
/// top. The runs that need a tile queue it, and park until the renderer has delivered it. A renderer is a child asset
/// of its stack, which finds it by name.
///
/// A run that fills tiles must have a Filling object meanwhile.
class Renderer : public Asset
{
public:
    explicit Renderer(const AssetPtr<TileStack> &stack, int step, Allocator *allocator = Asset::s_allocator);

    AssetPtr<TileStack> stack() const;

    /// Requests a tile and starts the renderer.
    virtual void queueTile(int col, int row);
    virtual void removeTile(int col, int row);
    void dequeued() override;

    const int step;

protected:
    using Cell = std::pair<int, int>; // column, row
    using Tiles = std::map<Cell, AssetPtr<StackTile>>;

    /// Tells a tile that its picture is complete, or the error, and removes its request from the queue.
    void deliver(StackTile &tile, int revision, int error);

    // Protected by the wait list
    Tiles m_queued;
    Tiles m_aborted;

public:
    // --- Neither program uses what follows

    /// Moves a queued tile to those that are notified of an early end. Call it with the wait list locked.
    void abortTile(int col, int row);
};

/// Marks this thread as one that fills a step's tiles from outside. While this object exists, the picture functions of
/// these tiles refer to pictures in progress, which StackTile::setRenderedRevision() publishes.
class Filling
{
public:
    Filling(const AssetPtr<TileStack> &stack, int step);
    ~Filling();
    Filling(const Filling &) = delete;
    Filling &operator=(const Filling &) = delete;

    static bool isAtWork(const StackTile &tile);

private:
    const TileStack *const m_stack;
    const int m_step;
    Filling *const m_outer;
};

/// For filters whose pixels come from a renderer. Returns the cached tile of that step at the position of `tile`, valid
/// and in use. If it isn't ready, parks the run, which then starts the step again.
AssetPtr<StackTile> renderedTile(StackTile &tile, int step, const QString &renderer, AutoUser &user);
