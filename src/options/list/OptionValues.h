#pragma once

#include "options/list/OptionTable.h"

#include <QSharedData>

#include <cstring>

/// The values of an option list, which copies share until one of them is changed. Numbers are stored in a block, at the
/// offsets that the table has determined. For texts and variants, the block contains their index plus 1, or 0 if they
/// were never set.
class OptionValues : public QSharedData
{
public:
    OptionValues() = default;
    explicit OptionValues(const OptionTable &table)
        : m_present(size_t(table.count()) / 64 + 1), m_block(size_t(table.staticBlockSize()) / 8 + 1)
    {
    }

    bool contains(int slot) const { return m_present[size_t(slot) / 64] >> (slot % 64) & 1; }
    void mark(int slot) { m_present[size_t(slot) / 64] |= quint64(1) << (slot % 64); }
    void unmark(int slot) { m_present[size_t(slot) / 64] &= ~(quint64(1) << (slot % 64)); }
    void unmarkAll() { std::fill(m_present.begin(), m_present.end(), 0); }
    int count() const
    {
        int present = 0;
        for (const quint64 bits : m_present)
            present += int(qPopulationCount(bits));
        return present;
    }

    template<OptionValue T> T get(const OptionTable::Place &place) const
    {
        if constexpr (std::is_same_v<T, QString>) {
            const quint32 item = cell<quint32>(place.offset);
            return item ? m_texts[item - 1] : QString();
        } else if constexpr (std::is_same_v<T, QVariant>) {
            const quint32 item = cell<quint32>(place.offset);
            return item ? m_variants[item - 1] : QVariant();
        } else {
            return cell<T>(place.offset);
        }
    }

    template<OptionValue T> void set(const OptionTable::Place &place, const T &value)
    {
        if constexpr (std::is_same_v<T, QString>)
            setItem(m_texts, place.offset, value);
        else if constexpr (std::is_same_v<T, QVariant>)
            setItem(m_variants, place.offset, value);
        else
            setCell(place.offset, value);
    }

    /// Deletes the texts and variants of options that the list lacks.
    void pack(const OptionTable &table);

private:
    template<class T> T cell(int offset) const
    {
        T value;
        std::memcpy(&value, reinterpret_cast<const char *>(m_block.data()) + offset, sizeof value);
        return value;
    }
    template<class T> void setCell(int offset, T value)
    {
        std::memcpy(reinterpret_cast<char *>(m_block.data()) + offset, &value, sizeof value);
    }
    template<class T> void setItem(std::vector<T> &items, int offset, const T &value)
    {
        if (const quint32 item = cell<quint32>(offset)) {
            items[item - 1] = value;
        } else {
            items.push_back(value);
            setCell(offset, quint32(items.size()));
        }
    }

    std::vector<quint64> m_present; // one bit per slot
    std::vector<quint64> m_block;   // raw bytes; this type ensures the alignment
    std::vector<QString> m_texts;
    std::vector<QVariant> m_variants;
};
