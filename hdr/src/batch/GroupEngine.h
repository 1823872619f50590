#pragma once

#include "io/HDRThumbnailImage.h"

#include <QList>

#include <memory>

/// Groups photos into brackets, by a fixed number of photos or by the time between them.
class GroupEngine
{
public:
    /// Photos that can't be read have a null thumbnail. They keep their place, so that later brackets don't change.
    using Photo = std::shared_ptr<const HDRThumbnailImage>;
    using Group = QList<Photo>;
    enum GroupBy { GroupBySets, GroupByDateTime };

    const QList<Group> &groupThumbnails() const { return m_groups; }
    int itemCount() const;

    /// `value`: photos per bracket, or milliseconds. Returns false and changes nothing if photos are to be grouped by
    /// time but one has none.
    bool setGroupBy(GroupBy by, unsigned value);
    /// Adds a photo to its bracket. If photos are added out of order, call regroup() after the last one. Returns false
    /// and adds nothing if photos are grouped by time but this one has none.
    bool importImage(const Photo &photo);
    void regroup();
    void removeThumbnails(const QList<Photo> &photos);

private:
    void deal(const QList<Photo> &photos);

    QList<Group> m_groups;
    GroupBy m_by = GroupBySets;
    unsigned m_value = 3;
};
