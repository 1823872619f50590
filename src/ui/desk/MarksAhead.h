#pragma once

#include "core/values/DbID.h"

#include <QList>

#include <memory>
#include <optional>

class Settings;
struct FilterEntry;
struct ThumbList;

/// Stars, labels and flags that photos have got since the rows of the browser's list were read. Without them the user's stars would
/// vanish for a moment.
class MarksAhead
{
public:
    /// What a change gives these photos, and the request for rows that have it. There is none yet while the change isn't stored.
    void add(const QList<DbID> &photos, const Settings *change, std::optional<unsigned> request = {});
    /// The list as it is with them: the same one if it has them. Those that it was read with are forgotten.
    std::shared_ptr<const ThumbList> addedTo(std::shared_ptr<const ThumbList> list);

private:
    struct Marked
    {
        QList<DbID> photos;
        QList<std::pair<quint8 FilterEntry::*, quint8>> marks;
        std::optional<unsigned> request;
    };

    QList<Marked> m_marked;
};
