#include "batch/GroupEngine.h"

#include <numeric>

namespace {

qint64 millisecondsOf(const GroupEngine::Photo &photo)
{
    return photo->dateTimeValue().toMSecsSinceEpoch();
}

bool hasTime(const GroupEngine::Photo &photo)
{
    return photo->dateTimeValue().isValid();
}

bool isUnreadable(const GroupEngine::Photo &photo)
{
    return photo->thumbnail.isNull();
}

}

int GroupEngine::itemCount() const
{
    return std::accumulate(m_groups.begin(), m_groups.end(), 0, [](int count, const Group &group) { return count + int(group.size()); });
}

bool GroupEngine::setGroupBy(GroupBy by, unsigned value)
{
    const auto isTimed = [](const Group &group) {
        return std::all_of(group.begin(), group.end(), [](const Photo &photo) { return hasTime(photo) || isUnreadable(photo); });
    };
    if (by == GroupByDateTime && !std::all_of(m_groups.begin(), m_groups.end(), isTimed))
        return false;
    m_by = by;
    m_value = std::max(1u, value);
    regroup();
    return true;
}

bool GroupEngine::importImage(const Photo &photo)
{
    auto group = m_groups.end();
    if (m_by == GroupBySets) {
        if (!m_groups.isEmpty() && m_groups.last().size() < m_value)
            --group;
    } else if (hasTime(photo)) {
        group = std::find_if(m_groups.begin(), m_groups.end(), [&](const Group &other) {
            return hasTime(other.first()) && millisecondsOf(photo) - millisecondsOf(other.first()) <= qint64(m_value);
        });
    } else if (!isUnreadable(photo)) {
        return false;
    } else if (!m_groups.isEmpty()) {
        --group;
    }
    if (group == m_groups.end())
        m_groups.append(Group{photo});
    else
        group->append(photo);
    return true;
}

void GroupEngine::regroup()
{
    QList<Photo> photos;
    for (const Group &group : std::as_const(m_groups))
        photos += group;
    deal(photos);
}

void GroupEngine::removeThumbnails(const QList<Photo> &removed)
{
    QList<Photo> photos;
    for (const Group &group : std::as_const(m_groups)) {
        for (const Photo &photo : group) {
            if (!removed.contains(photo))
                photos += photo;
        }
    }
    deal(photos);
}

void GroupEngine::deal(const QList<Photo> &photos)
{
    m_groups.clear();
    if (m_by == GroupBySets) {
        for (qsizetype first = 0; first < photos.size(); first += m_value)
            m_groups.append(photos.mid(first, m_value));
        return;
    }
    // A photo without a time gets that of the file before it.
    struct Timed
    {
        qint64 time;
        Photo photo;
    };
    QList<Timed> timed;
    QList<Photo> byPath = photos;
    std::stable_sort(byPath.begin(), byPath.end(), [](const Photo &a, const Photo &b) { return a->getFilePath() < b->getFilePath(); });
    const auto firstTimed = std::find_if(byPath.begin(), byPath.end(), hasTime);
    qint64 time = firstTimed == byPath.end() ? 0 : millisecondsOf(*firstTimed);
    for (const Photo &photo : std::as_const(byPath)) {
        if (hasTime(photo))
            time = millisecondsOf(photo);
        timed.append({time, photo});
    }
    std::stable_sort(timed.begin(), timed.end(), [](const Timed &a, const Timed &b) { return a.time < b.time; });
    qint64 start = 0;
    for (const Timed &next : std::as_const(timed)) {
        if (m_groups.isEmpty() || next.time - start >= qint64(m_value)) {
            m_groups.append(Group());
            start = next.time;
        }
        m_groups.last().append(next.photo);
    }
}
