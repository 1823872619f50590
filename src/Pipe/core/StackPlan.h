#pragma once

#include "Pipe/core/PipeFilter.h"
#include "Pipe/core/PlanParameters.h"

#include <QVector>

class TileStack;

/// The data that a tile stack has derived from one state of the settings for its pipeline. A plan never changes: new
/// settings create another plan.
struct StackPlan
{
    struct Step
    {
        bool runs = false;
        bool kept = false;         ///< its tiles are cached in the stack's grid
        bool readsOthers = false;  ///< its input isn't the tile's own picture
        bool pixelSource = false;
        bool tempBuffer = false;
        quint16 whitePoint = 65535;
        int changed = 1;           ///< the revision that last changed this step or an earlier one
    };

    int revision = 1;
    int sourceRevision = 0; ///< see PipeFilter::sourceRevision()
    std::shared_ptr<const ProcessingSettings> settings;
    std::unique_ptr<PlanParameters> parameters; ///< that the filters have derived from the settings
    QVector<Step> steps;
    QVector<QSize> sizes;           ///< of each step's output
    QVector<QTransform> transforms; ///< from the source to each step's output
    int masksChanged = 1;           ///< the revision that last changed the regions of layers
    int gridSide = 0;               ///< number of columns and rows in the grid of each step; never decreases
    bool tooLarge = false;

    QSize activeSize(QSize tileSize, int col, int row, int step) const
    {
        const QSize size = sizes[step];
        return {std::clamp(size.width() - col * tileSize.width(), 0, tileSize.width()),
                std::clamp(size.height() - row * tileSize.height(), 0, tileSize.height())};
    }
};

/// While this object exists, its thread runs a tile: the tile's picture functions refer to the picture in progress, and
/// its stack uses the plan of the run.
class TileRun
{
public:
    TileRun(const StackTile *tile, const TileStack *stack, std::shared_ptr<const StackPlan> plan);
    ~TileRun();
    TileRun(const TileRun &) = delete;
    TileRun &operator=(const TileRun &) = delete;

    static const TileRun *current();

    const StackTile *const tile;
    const TileStack *const stack;
    const std::shared_ptr<const StackPlan> plan;

private:
    const TileRun *const m_outer;
    const PlanParameters::Scope m_parameters;
};
