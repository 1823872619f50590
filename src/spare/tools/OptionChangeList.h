#pragma once

#include "options/list/OptionList.h"

/// Changed options for the tool panels. Contains the hashes of the windows that they are for. None means all.
class OptionChangeList : public OptionList
{
public:
    explicit OptionChangeList(bool = true) : OptionList(false) { clearAll(); }

    void addHash(const BString &hash) { m_hashes.append(hash); }
    int countHash() const { return int(m_hashes.size()); }
    bool containsHash(const BString *hash) const { return hash && m_hashes.contains(*hash); }
    /// Null after the last one.
    BString *firstHash() { return hashAt(0); }
    BString *nextHash() { return m_cursor < 0 ? nullptr : hashAt(m_cursor + 1); }

private:
    BString *hashAt(qsizetype at)
    {
        m_cursor = at < m_hashes.size() ? at : -1;
        return m_cursor < 0 ? nullptr : &m_hashes[at];
    }

    QList<BString> m_hashes;
    qsizetype m_cursor = -1;
};
