#pragma once

#include "Pipe/core/StackPlan.h"
#include "Pipe/core/StackTile.h"
#include "Pipe/core/TileMasks.h"

/// The state of a tile's computation, also while it is parked.
struct TileWork
{
    enum State { SearchBack, RunForward };

    /// The inputs of one step. They keep their data until the end of the step.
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
    int step = 0; ///< the current or the next one
    int workingSpace = -1;
    TilePictures pictures;
    QMap<QString, QVariant> properties;
    std::map<int, Inputs> inputs;

    // For steps that run on an OpenCL device
    std::shared_ptr<CLBatch> batch;
    bool mayWaitForDevice = false;
    int deviceAttempts = 0;

    // For layer filters
    std::vector<std::shared_ptr<BImage>> alphaImages; // by position
    std::shared_ptr<const TileMasks> masks;           // the same masks, when all are drawn
    int alphaState = 0;
    QList<QPair<int, int>> alphaKeys;
    AutoUser uses;
};
