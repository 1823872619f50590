#pragma once

#include "io/HDRThumbnailImage.h"

#include <QList>

#include <memory>

/// Photos, parted into brackets: so many for each, or by the time that lies between them.
class GroupEngine
{
public:
    /// What can't be read has no picture; it keeps its place all the same, so that the brackets behind it stay as they are.
    using Photo = std::shared_ptr<const HDRThumbnailImage>;
    using Group = QList<Photo>;
    enum GroupBy { GroupBySets, GroupByDateTime };

    const QList<Group> &groupThumbnails() const { return m_groups; }
    int itemCount() const;

    /// The value counts photos or milliseconds. By time is refused, and nothing changes, while a photo has none.
    bool setGroupBy(GroupBy by, unsigned value);
    /// Adds a photo where it belongs. Photos may come out of order: regroup when all are there. False, and nothing is added,
    /// when it goes by time and the photo has none.
    bool importImage(const Photo &photo);
    void regroup();
    void removeThumbnails(const QList<Photo> &photos);

private:
    void deal(const QList<Photo> &photos);

    QList<Group> m_groups;
    GroupBy m_by = GroupBySets;
    unsigned m_value = 3;
};
