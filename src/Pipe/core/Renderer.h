#pragma once

#include "tasks/assets/Asset.h"

#include <map>

class StackTile;
class TileStack;

/// Fills the tiles of a step that can't be computed one by one, as when a file can only be read from the top. Tiles are
/// queued by those who need them, and park until the renderer has delivered. A child of its stack, found there by name.
///
/// While it fills tiles its run says so by a Filling.
class Renderer : public Asset
{
public:
    explicit Renderer(const AssetPtr<TileStack> &stack, int step, Allocator *allocator = Asset::s_allocator);

    AssetPtr<TileStack> stack() const;

    /// Asks for a tile, and starts the renderer.
    virtual void queueTile(int col, int row);
    virtual void removeTile(int col, int row);
    void dequeued() override;

    const int step;

protected:
    using Cell = std::pair<int, int>; // column, row
    using Tiles = std::map<Cell, AssetPtr<StackTile>>;

    /// Tells a tile that its picture has been filled, or why not, and takes its request off the queue.
    void deliver(StackTile &tile, int revision, int error);

    // Under the wait list
    Tiles m_queued;
    Tiles m_aborted;

public:
    // --- Neither program uses what follows

    /// Moves a queued tile to those that are told of an early end. With the wait list locked.
    void abortTile(int col, int row);
};

/// Says that this thread fills a step's tiles from outside: until it ends, the picture calls of these tiles mean pictures in
/// work, which StackTile::setRenderedRevision() shows.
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

/// For a filter whose pixels a renderer makes: the kept tile at `tile`'s place in that step, valid and in use. Until it is
/// there the run parks, and begins the step anew.
AssetPtr<StackTile> renderedTile(StackTile &tile, int step, const QString &renderer, AutoUser &user);
