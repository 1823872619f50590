#pragma once

#include "core/values/DbID.h"

#include <QList>

#include <memory>
#include <optional>

class Settings;
struct FilterEntry;
struct ThumbList;

/// The ratings, labels and flags that photos have got since the rows of the browser's list were read. Without this
/// class, new stars would disappear for a moment.
class PendingMarks
{
public:
    /// Adds the marks that a change gives to these photos. `request`: the first request whose rows include these marks;
    /// empty as long as the change isn't stored.
    void add(const QList<DbID> &photos, const Settings *change, std::optional<unsigned> request = {});
    /// Returns the list with these marks; the same list if it has them already. Forgets marks that it was read with.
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
