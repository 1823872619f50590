#pragma once

#include "ui/desk/ThumbFilter.h"

#include <QByteArray>
#include <QSet>

#include <compare>

/// A value by which photos are ordered, as SQLite orders a column of numbers: first what has none, then numbers and what reads as
/// one, then texts, whatever their case. Only numbers within these count as such: "day 2" comes before "day 10".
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

/// What is known of an entry that the browser may show.
struct ThumbRow
{
    FilterEntry entry;
    bool isInStack = false;
    quint32 userOrder = 0;
    SortValue sort1, sort2;
    SortValue stackOrder; ///< where the stack itself stands in its folder
};

/// Those that pass the filter or stay anyway, in their order. A stack's photos stay together, where its first one belongs, and a photo that
/// several entries show comes once.
ThumbList sortThumbs(const std::vector<ThumbRow> &rows, const ThumbOrder &order, const QSet<HID> &staying);
