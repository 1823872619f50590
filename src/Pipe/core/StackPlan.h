#pragma once

#include "Pipe/core/PipeFilter.h"
#include "Pipe/core/PlanParameters.h"

#include <QVector>

class TileStack;

/// One state of the settings, as a tile stack has worked it out for its pipeline. It never changes: a change of the
/// settings makes another one.
struct StackPlan
{
    struct Step
    {
        bool runs = false;
        bool kept = false;         ///< its tiles stay in the stack's grid
        bool readsOthers = false;  ///< its input isn't the tile's own picture
        bool pixelSource = false;
        bool tempBuffer = false;
        quint16 whitePoint = 65535;
        int changed = 1;           ///< the revision that last touched this step or an earlier one
    };

    int revision = 1;
    int sourceRevision = 0; ///< see PipeFilter
    std::shared_ptr<const ProcessingSettings> settings;
    std::unique_ptr<PlanParameters> parameters; ///< what the filters have made of the settings
    QVector<Step> steps;
    QVector<QSize> sizes;           ///< of each step's output
    QVector<QTransform> transforms; ///< from the source to each step's output
    int masksChanged = 1;           ///< the revision that last touched the regions of layers
    int gridSide = 0;               ///< columns and rows of every step's grid; it only grows
    bool tooLarge = false;

    QSize activeSize(QSize tileSize, int col, int row, int step) const
    {
        const QSize size = sizes[step];
        return {std::clamp(size.width() - col * tileSize.width(), 0, tileSize.width()),
                std::clamp(size.height() - row * tileSize.height(), 0, tileSize.height())};
    }
};

/// While it lives, this thread runs a tile: the tile's picture calls mean the one in work, and its stack answers from the
/// plan of the run.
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
