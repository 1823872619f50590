#pragma once

#include "Pipe/core/StackPlan.h"
#include "Pipe/core/StackTile.h"
#include "Pipe/core/TileMasks.h"

/// What a tile needs while it is computed, parked or not.
struct TileWork
{
    enum State { SearchBack, RunForward };

    /// Of one step: they keep their data until the step is done.
    struct Inputs
    {
        QList<BaseAssetPtr> assets;
        qsizetype started = 0;
        qsizetype ready = 0;
        AutoUser uses;
    };

    explicit TileWork(std::shared_ptr<const StackPlan> plan) : plan(std::move(plan)) {}

    const std::shared_ptr<const StackPlan> plan;
    State state = SearchBack;
    int step = 0; ///< the one that runs now, or next
    int workingSpace = -1;
    TilePictures pictures;
    QMap<QString, QVariant> properties;
    std::map<int, Inputs> inputs;

    // Of steps that an OpenCL device does
    std::shared_ptr<CLBatch> batch;
    bool mayWaitForDevice = false;
    int deviceAttempts = 0;

    // Of layer filters
    std::vector<std::shared_ptr<BImage>> alphaImages; // by position
    std::shared_ptr<const TileMasks> masks;           // the same, when all are drawn
    int alphaState = 0;
    QList<QPair<int, int>> alphaKeys;
    AutoUser uses;
};
