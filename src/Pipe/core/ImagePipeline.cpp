/*
 * Keeps the filters in the order in which they run and finds them by name. Call numberSteps()
 * after the last addFilter(), because stepOf() returns the number stored in the filter, which an
 * insertion doesn't update.
 */
#include "Pipe/core/ImagePipeline.h"

#include <QDebug>

bool ImagePipeline::addFilter(PipeFilter *filter, Placement placement, const QString &anchor)
{
    const QString name = filter->name();
    if (byName.contains(name))
        qFatal("Filter name collision");
    qsizetype place = -1;
    if (placement == Front) {
        place = 0;
    } else if (placement == Back) {
        place = filters.size();
    } else if (placement == Before || placement == After) {
        // An unknown anchor gives a null pointer, which isn't in the list, so the place stays
        // negative and nothing is inserted.
        place = filters.indexOf(byName.value(anchor));
        if (place >= 0 && placement == After)
            ++place;
    }
    if (place < 0)
        return false;
    filters.insert(place, filter);
    byName.insert(name, filter);
    count = int(filters.size());
    lastStep = count - 1;
    return true;
}

void ImagePipeline::setFilterStep(PipeFilter *filter, int step)
{
    filter->pipeline = this;
    filter->step = step;
}

void ImagePipeline::numberSteps()
{
    for (int step = 0; step < count; ++step)
        setFilterStep(filters[step], step);
}

int ImagePipeline::stepOf(const QString &name) const
{
    const PipeFilter *found = filter(name);
    return found ? found->step : -1;
}
