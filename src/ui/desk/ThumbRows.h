#pragma once

#include "ui/desk/ThumbFilter.h"

#include <QByteArray>
#include <QSet>

#include <compare>

/// A value by which photos are sorted, like a numeric column in SQLite: first null, then numbers and texts that read as
/// one, then other texts, ignoring case. Numbers within a text are compared by value: "day 2" comes before "day 10".
class SortValue
{
public:
    SortValue() = default;
    explicit SortValue(const QVariant &value);
    std::weak_ordering operator<=>(const SortValue &other) const;
    bool operator==(const SortValue &other) const { return (*this <=> other) == 0; }

private:
    enum Kind : quint8 { None, Number, Text } m_kind = None;
    double m_number = 0;
    QByteArray m_text;
};

/// The data of an entry that the browser may show.
struct ThumbRow
{
    FilterEntry entry;
    bool isInStack = false;
    quint32 userOrder = 0;
    SortValue sort1, sort2;
    SortValue stackOrder; ///< the position of the stack itself in its folder
};

/// Returns the sorted list of all photos that the filter accepts or that are in `staying`. The photos of a stack stay
/// together, at the position of its first one. A photo with several entries is only listed once.
ThumbList sortThumbs(const std::vector<ThumbRow> &rows, const ThumbOrder &order, const QSet<HID> &staying);
