#include "Commands/selection/SelectionList.h"

#include <algorithm>

static bool comesBefore(const SelectionRecord &a, const SelectionRecord &b) { return a.order < b.order; }

SelectionList::SelectionList(const Records &records)
{
    setList(records);
    endChange();
}

QList<HID> SelectionList::entriesOf(const Records &records)
{
    QList<HID> entries;
    for (const SelectionRecord &record : records)
        entries += record.hid;
    return entries;
}

QList<DbID> SelectionList::idsOf(const Records &records)
{
    QList<DbID> ids;
    ids.reserve(records.size());
    for (const SelectionRecord &record : records)
        ids.append(record.id);
    return ids;
}

const SelectionRecord &SelectionList::record(const HID &hid) const
{
    static const SelectionRecord none;
    const auto place = m_places.constFind(hid);
    return place == m_places.cend() ? none : m_selected[*place];
}

void SelectionList::beginChange()
{
    m_removed.clear();
    m_added.clear();
    m_changed.clear();
    m_newHot = m_hot;
}

void SelectionList::addItem(SelectionRecord record)
{
    if (contains(record.hid))
        m_removed.insert(record.hid);
    m_changed.remove(record.hid);
    record.order = ++m_lastOrder;
    m_added.insert(record.hid, record);
}

void SelectionList::removeItem(const HID &hid)
{
    m_added.remove(hid);
    m_changed.remove(hid);
    if (contains(hid))
        m_removed.insert(hid);
}

/// Returns the record in its state within the current change, for modification. Null if the entry isn't selected.
SelectionRecord *SelectionList::changeable(const HID &hid)
{
    if (const auto added = m_added.find(hid); added != m_added.end())
        return &*added;
    if (const auto changed = m_changed.find(hid); changed != m_changed.end())
        return &*changed;
    return contains(hid) && !m_removed.contains(hid) ? &*m_changed.insert(hid, record(hid)) : nullptr;
}

void SelectionList::setFlag(const HID &hid, SelectionRecord::Flag flag, bool on)
{
    if (SelectionRecord *const record = changeable(hid))
        record->flags = on ? record->flags | flag : record->flags & ~flag;
}

void SelectionList::setParentId(const HID &hid, const DbID &parent)
{
    if (SelectionRecord *const record = changeable(hid))
        record->parentId = parent;
}

void SelectionList::setList(const Records &records)
{
    m_newHot = m_lastTouched = {};
    m_added.clear();
    m_changed.clear();
    m_removed.clear();
    QSet<HID> stay;
    stay.reserve(records.size());
    for (const SelectionRecord &record : records) {
        stay.insert(record.hid);
        if (record.flags & SelectionRecord::Hot)
            m_newHot = record.hid;
        if (contains(record.hid)) {
            SelectionRecord changed = record;
            const SelectionRecord &before = this->record(record.hid);
            changed.order = before.order;
            if (changed != before)
                m_changed.insert(record.hid, changed);
        } else if (record.order) { // undo or redo selects the photo again, in its old place
            m_lastOrder = std::max(m_lastOrder, record.order);
            m_added.insert(record.hid, record);
        } else {
            addItem(record);
        }
    }
    for (const SelectionRecord &record : std::as_const(m_selected))
        if (!stay.contains(record.hid))
            m_removed.insert(record.hid);
}

/// Returns the photo that becomes hot when the hot one is removed: the last one that stays, or else the first new one.
HID SelectionList::nextHot() const
{
    for (auto record = m_selected.crbegin(); record != m_selected.crend(); ++record)
        if (!m_removed.contains(record->hid))
            return record->hid;
    const auto first = std::ranges::min_element(m_added, comesBefore);
    return first == m_added.end() ? HID() : first->hid;
}

void SelectionList::endChange()
{
    if (m_removed.contains(m_newHot) && !m_added.contains(m_newHot))
        m_newHot = nextHot();
    setFlag(m_hot, SelectionRecord::Hot, false);
    setFlag(m_newHot, SelectionRecord::Hot, true);

    Records selected, removed, changed, added(m_added.cbegin(), m_added.cend());
    std::ranges::sort(added, comesBefore);
    selected.reserve(m_selected.size() + added.size());
    for (const SelectionRecord &record : std::as_const(m_selected)) {
        if (const auto now = m_changed.constFind(record.hid); now != m_changed.cend()) {
            selected.append(*now);
            changed.append(*now);
        } else if (!m_removed.contains(record.hid)) {
            selected.append(record);
        } else if (!m_added.contains(record.hid)) {
            removed.append(record);
        }
    }
    const qsizetype stayed = selected.size();
    selected += added;
    std::inplace_merge(selected.begin(), selected.begin() + stayed, selected.end(), comesBefore);

    m_selected = selected;
    m_visible.clear();
    m_active.clear();
    for (const SelectionRecord &record : std::as_const(m_selected)) {
        if (!(record.flags & SelectionRecord::Visible))
            continue;
        m_visible.append(record);
        if (record.flags & (SelectionRecord::Active | SelectionRecord::Hot))
            m_active.append(record);
    }
    if (!m_added.isEmpty() || !m_removed.isEmpty()) {
        m_places.clear();
        m_places.reserve(m_selected.size());
        for (qsizetype place = 0; place < m_selected.size(); ++place)
            m_places.insert(m_selected[place].hid, place);
    }
    m_hot = contains(m_newHot) ? m_newHot : HID();
    beginChange(); // before the signals, as their receivers may begin changes of their own
    emit selectionChanged();
    emit selectionChanged(added, removed, changed);
}

SelectionMime::SelectionMime(const SelectionList &source) : m_selection(source.visibleList()) {}
