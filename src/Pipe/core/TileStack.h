#pragma once

#include "Pipe/core/PipeSettings.h"
#include "Pipe/core/StackTile.h"

#include <QRect>
#include <QVector>

#include <functional>
#include <unordered_map>
#include <unordered_set>

class ImagePipeline;
struct StackPlan;

/// The picture of one version in a pipeline, at one mip level: the tiles of each step, and the plan by which they are
/// computed.
///
///     for (const AssetPtr<StackTile> &tile : stack->tilesIn(rect))
///         requestor->addAsset(tile, 0);
///
/// Each state of the settings has its own plan, which never changes. A tile's picture is valid if it isn't older than
/// the last change of its step.
///
/// Sizes, transforms and similar values are those of the current plan. On a thread that runs one of the stack's tiles,
/// they are those of the plan of that run.
class TileStack : public Asset
{
public:
    /// Uses the editing pipeline.
    TileStack(const AssetPtr<PipeVersion> &version, int mip, bool crop);
    /// Takes ownership of `extra`. `version` may be null.
    TileStack(ImagePipeline &pipeline, ExtraPipeSettings *extra, const AssetPtr<PipeVersion> &version, int mip, bool crop);
    ~TileStack() override;

    /// Call this when the version has new settings. Tiles of the steps before `fromStep` stay valid. Thread-safe, but
    /// don't hold a wait list or a data lock.
    void versionSettingsChanged(int fromStep);
    /// Like versionSettingsChanged(), for stacks of the output pipeline, which aren't notified: starts over if the
    /// edited picture has changed.
    void followSource();

    const PipeSettings pipeSettings;
    const ImagePipeline &pipeline() const { return m_pipeline; }
    PipeVersion *version() const { return pipeSettings.version; }

    // --- The plan

    /// Starts at 1, and increases with each change.
    int revision() const;
    /// The settings that the filters receive.
    std::shared_ptr<const ProcessingSettings> processingSettings() const;
    /// The size and the transform of the last step's picture.
    QSize size() const;
    QTransform transform() const;
    /// The size of a step's output.
    QVector<QSize> stepSize() const;
    QSize stepSize(int step) const;
    /// The transform from the pixels of the source to those of a step's output.
    QVector<QTransform> stepTransform() const;
    QTransform stepTransform(int step) const;
    bool stepRuns(int step) const;
    bool stepKept(int step) const;
    /// The sample that means 1.0 in the step's output.
    quint16 stepWhitePoint(int step) const;
    /// The revision that last changed the step or an earlier one. Always that of the current plan, even within a run.
    int stepRevision(int step) const;
    /// The size of the part of a tile that is inside the picture.
    QSize activeSize(int col, int row, int step) const;

    // --- Tiles. -1 is the last step.

    /// Null outside the grid. For a cached step, always returns the same tile, otherwise a new one.
    AssetPtr<StackTile> tileAt(int col, int row, int step = -1);
    AssetPtr<StackTile> tileAtXY(int x, int y, int step);
    /// Returns the tiles row by row. For a rectangle outside the picture, returns the nearest ones.
    QList<AssetPtr<StackTile>> tilesIn(const QRect &rect, int step = -1);
    /// Returns the tile of a cached step; null for other steps. Always uses the current plan, even within a run.
    AssetPtr<StackTile> getCachedBuffer(int step, int col, int row);

    /// Purges the pictures of a step's tiles that aren't in use: all of them, or those for which `isDue` returns true.
    void purgeTiles(int step, const std::function<bool(const StackTile &)> &isDue = {});

    // --- Renderers and the like, by name

    void addChildAsset(const QString &name, const BaseAssetPtr &asset);
    BaseAssetPtr childAsset(const QString &name) const;

    /// The colour space of the source's pixels: -1 for the linear working space, else an index for
    /// ICCManager::workingSpace(). Each change of the settings resets it to -1.
    int workingSpace() const;
    void setWorkingSpace(int space);

    bool valid() override { return true; }
    TMReturnStatus run() override;
    QString caption() override;
    void singleRefChild(Asset *child) override;
    void effectiveZeroRefs() override;

    static Allocator *s_allocator;
    static Allocator *s_tileAllocator;

private:
    friend class StackTile;

    struct Cell
    {
        int step, col, row;
        bool operator==(const Cell &) const = default;
    };
    struct CellHash
    {
        size_t operator()(const Cell &cell) const { return size_t(cell.step) << 16 ^ size_t(cell.row) << 8 ^ size_t(cell.col); }
    };

    std::shared_ptr<const StackPlan> currentPlan() const;
    std::shared_ptr<const StackPlan> plan() const;
    int sourceRevision() const;
    std::shared_ptr<const StackPlan> makePlan(const StackPlan *before, int fromStep) const;
    AssetPtr<StackTile> tileOf(Cell cell, bool onlyKept);
    void collectWaiting(const StackPlan &before, std::vector<AssetPtr<StackTile>> &tiles) const;

    ImagePipeline &m_pipeline;

    // While this is locked, nothing may be computed, called or waited for.
    mutable std::mutex gridMutex;
    std::shared_ptr<const StackPlan> m_plan;
    std::unordered_map<Cell, ChildAssetPtr<StackTile>, CellHash> m_cells;
    std::unordered_set<StackTile *> m_tiles; // all existing tiles, without references
    std::map<std::pair<int, int>, std::weak_ptr<const TileMasks>> m_masks; // last ones of each cell, owned by its tiles
    int m_workingSpace = -1;

    std::map<QString, ChildAssetPtr<Asset>> m_children; // protected by the data lock

public:
    // --- Neither program uses what follows

    void clearChildAsset(const QString &name);
    AssetPtr<StackTile> tileAtXY(int x, int y);
};
