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

/// One version, as a pipeline shows it at one mip level: the tiles of each step, and the plan by which they are computed.
///
///     for (const AssetPtr<StackTile> &tile : stack->tilesIn(rect))
///         requestor->addAsset(tile, 0);
///
/// Each state of the settings is worked out once, into a plan that never changes. A change makes a new one. A tile's picture
/// is valid while it is no older than the last change of its step.
///
/// Sizes, transforms and the like are answered from the current plan; on a thread that runs one of the stack's tiles, from
/// that run's.
class TileStack : public Asset
{
public:
    /// In the editing pipe.
    TileStack(const AssetPtr<PipeVersion> &version, int mip, bool crop);
    /// Takes over `extra`. The version may be null.
    TileStack(ImagePipeline &pipeline, ExtraPipeSettings *extra, const AssetPtr<PipeVersion> &version, int mip, bool crop);
    ~TileStack() override;

    /// The version has new settings. Tiles of the steps before the given one stay valid. Any thread, but hold no wait list
    /// and no data lock.
    void versionSettingsChanged(int fromStep);
    /// The same for a stack of the output pipe, which nobody tells: it starts over if the edited picture is another by now.
    void followSource();

    const PipeSettings pipeSettings;
    const ImagePipeline &pipeline() const { return m_pipeline; }
    PipeVersion *version() const { return pipeSettings.version; }

    // --- The plan

    /// 1 at first, and one more with every change.
    int revision() const;
    /// The settings that the filters get.
    std::shared_ptr<const ProcessingSettings> processingSettings() const;
    /// Of the last step's picture.
    QSize size() const;
    QTransform transform() const;
    /// Of each step's output.
    QVector<QSize> stepSize() const;
    QSize stepSize(int step) const;
    /// From the source's pixels to those of each step's output.
    QVector<QTransform> stepTransform() const;
    QTransform stepTransform(int step) const;
    bool stepRuns(int step) const;
    bool stepKept(int step) const;
    /// The sample that means 1.0 in the step's output.
    quint16 stepWhitePoint(int step) const;
    /// The revision that last touched the step or an earlier one; by the current plan even within a run.
    int stepRevision(int step) const;
    /// The part of a tile that lies inside the picture.
    QSize activeSize(int col, int row, int step) const;

    // --- Tiles. -1 is the last step.

    /// Null outside the grid. Of a kept step always the same tile, else a new one.
    AssetPtr<StackTile> tileAt(int col, int row, int step = -1);
    AssetPtr<StackTile> tileAtXY(int x, int y, int step);
    /// Row by row. Of a rectangle outside the picture, the nearest ones.
    QList<AssetPtr<StackTile>> tilesIn(const QRect &rect, int step = -1);
    /// The tile of a step that is kept, by the current plan even within a run; else null.
    AssetPtr<StackTile> getCachedBuffer(int step, int col, int row);

    /// Takes the pictures of a step's tiles that nobody uses: of all, or of those that are due.
    void purgeTiles(int step, const std::function<bool(const StackTile &)> &isDue = {});

    // --- Renderers and the like, by name

    void addChildAsset(const QString &name, const BaseAssetPtr &asset);
    BaseAssetPtr childAsset(const QString &name) const;

    /// What the pixels of the source are in: -1 the linear working space, else an index of ICCManager::workingSpace(). -1
    /// again after each change of the settings.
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

    // A leaf: under it nothing is computed, called or waited for.
    mutable std::mutex gridMutex;
    std::shared_ptr<const StackPlan> m_plan;
    std::unordered_map<Cell, ChildAssetPtr<StackTile>, CellHash> m_cells;
    std::unordered_set<StackTile *> m_tiles; // all that live, without a reference
    std::map<std::pair<int, int>, std::weak_ptr<const TileMasks>> m_masks; // the last of each cell, which its tiles hold
    int m_workingSpace = -1;

    std::map<QString, ChildAssetPtr<Asset>> m_children; // under the data lock

public:
    // --- Neither program uses what follows

    void clearChildAsset(const QString &name);
    AssetPtr<StackTile> tileAtXY(int x, int y);
};
