#pragma once

#include "Pipe/core/PipeFilter.h"

#include <QMap>

/// The ordered steps through which tile stacks compute a picture. Fixed once built; it keeps its filters for good.
class ImagePipeline
{
public:
    /// Plug-ins use the same values.
    enum Placement { Front = 0, Back = 1, Before = 2, After = 3 };

    ImagePipeline() = default;
    ImagePipeline(const ImagePipeline &) = delete;
    ImagePipeline &operator=(const ImagePipeline &) = delete;

    /// `anchor` names the filter for Before and After. False if there is none: then the filter stays the caller's. Ends the
    /// program if the name is taken.
    bool addFilter(PipeFilter *filter, Placement placement, const QString &anchor = QString());
    void setFilterStep(PipeFilter *filter, int step);
    /// Tells all filters their steps, and the log the order.
    void numberSteps();

    PipeFilter *filter(int step) const { return filters[step]; }
    /// Null if there is none of that name.
    PipeFilter *filter(const QString &name) const { return byName.value(name); }
    /// The step of a filter, -1 if there is none of that name.
    int stepOf(const QString &name) const;

    QList<PipeFilter *> filters;
    QMap<QString, PipeFilter *> byName;
    int count = 0;
    int lastStep = -1;
};
