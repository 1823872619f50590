#pragma once

#include <QDataStream>
#include <QDebug>
#include <QHashFunctions>

#include <compare>
#include <functional>

/// The index of an open catalog; 0 for none.
using DbIndex = quint64;

/// Identifies a row of a catalog table.
struct DbID
{
    DbIndex db = 0;
    quint64 id = 0;

    constexpr bool isValid() const { return db != 0 && id != 0; }
    constexpr auto operator<=>(const DbID &) const = default;
};

/// Identifies an entry in the container hierarchy of a catalog.
struct HID
{
    DbIndex db = 0;
    quint64 hid = 0;

    constexpr bool isValid() const { return db != 0 && hid != 0; }
    constexpr auto operator<=>(const HID &) const = default;
};

inline size_t qHash(const DbID &id, size_t seed = 0) noexcept { return quint32(id.id) ^ seed; }
inline size_t qHash(const HID &id, size_t seed = 0) noexcept { return quint32(id.hid) ^ seed; }

template <> struct std::hash<DbID> { size_t operator()(const DbID &id) const noexcept { return qHash(id); } };
template <> struct std::hash<HID> { size_t operator()(const HID &id) const noexcept { return qHash(id); } };

inline QDebug operator<<(QDebug debug, const DbID &id) { return debug << "DbID(" << id.db << ":" << id.id << ")"; }
inline QDebug operator<<(QDebug debug, const HID &id) { return debug << "HID(" << id.db << ":" << id.hid << ")"; }

inline QDataStream &operator<<(QDataStream &stream, const DbID &id)
{
    return stream << "DbID(" << qint64(id.db) << ":" << qint64(id.id) << ")";
}
inline QDataStream &operator<<(QDataStream &stream, const HID &id)
{
    return stream << "HID(" << qint64(id.db) << ":" << qint64(id.hid) << ")";
}
