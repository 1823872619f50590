#pragma once

#include "Pipe/core/PipeFilter.h"

#include <QMap>

/// The ordered steps with which tile stacks compute a picture. Never changes once complete, and keeps its filters.
class ImagePipeline
{
public:
    /// Has the same values as PluginHub_0::Placement.
    enum Placement { Front = 0, Back = 1, Before = 2, After = 3 };

    ImagePipeline() = default;
    ImagePipeline(const ImagePipeline &) = delete;
    ImagePipeline &operator=(const ImagePipeline &) = delete;

    /// `anchor` is the name of the filter for Before and After. Returns false if there is none; the caller then keeps
    /// ownership of `filter`. Aborts the program if the filter's name is taken.
    bool addFilter(PipeFilter *filter, Placement placement, const QString &anchor = QString());
    void setFilterStep(PipeFilter *filter, int step);
    /// Sets the step number of each filter, and logs their order.
    void numberSteps();

    PipeFilter *filter(int step) const { return filters[step]; }
    /// Returns null if there is no filter of that name.
    PipeFilter *filter(const QString &name) const { return byName.value(name); }
    /// Returns the step of a filter, or -1 if there is none of that name.
    int stepOf(const QString &name) const;

    QList<PipeFilter *> filters;
    QMap<QString, PipeFilter *> byName;
    int count = 0;
    int lastStep = -1;
};
