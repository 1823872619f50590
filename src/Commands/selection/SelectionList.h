#pragma once

#include "core/values/DbID.h"

#include <QHash>
#include <QMimeData>
#include <QObject>
#include <QSet>

/// A selected item of the browser.
struct SelectionRecord
{
    enum Flag : unsigned {
        Visible = 1, ///< it passes the browser's filter
        Active = 2,  ///< actions that apply to the active photos change it
        Hot = 4,     ///< the one that is shown and edited
        Pinned = 8
    };

    HID hid;         ///< the photo's entry in its container: the key of the record
    DbID parentId;   ///< the container of that entry
    DbID id;         ///< the version
    unsigned flags = 0;
    unsigned order = 0; ///< the place in the selection; 0 in new records, which are added at the end

    bool operator==(const SelectionRecord &) const = default;
};

/// The user's selection, in the order in which the photos were selected. The program's list is
/// Commander::the()->selection(). It is changed by steps of the undo stack, see SelectionCommand.
///
///     list.beginChange();
///     list.addItem({hid, folder, version, SelectionRecord::Visible});
///     list.setHot(hid, true);
///     list.endChange();                            // emits selectionChanged()
///
/// GUI thread only.
class SelectionList : public QObject
{
    Q_OBJECT

public:
    using Records = QList<SelectionRecord>;

    SelectionList() = default;
    /// Creates a list of these records, for example for a step that changes photos which needn't be selected.
    explicit SelectionList(const Records &records);

    // Implicitly shared: a copy stays as it is when the selection changes.
    const Records &selectedList() const { return m_selected; }
    const Records &visibleList() const { return m_visible; }
    /// The visible photos that are marked as active, and the hot one.
    const Records &activeList() const { return m_active; }

    /// The photo that is shown and edited; a record without ids if there is none.
    const SelectionRecord &hotness() const { return record(m_hot); }
    /// The version of the hot photo. Invalid while the browser doesn't show it, as it can't be edited then.
    DbID shownId() const { return hotness().flags & SelectionRecord::Visible ? hotness().id : DbID(); }
    /// Returns a record without ids if the entry isn't selected.
    const SelectionRecord &record(const HID &hid) const;
    bool contains(const HID &hid) const { return m_places.contains(hid); }

    static QList<HID> entriesOf(const Records &records);
    static QList<DbID> idsOf(const Records &records);
    QList<DbID> selectedDbIDs() const { return idsOf(m_selected); }
    QList<DbID> visibleDbIDs() const { return idsOf(m_visible); }
    QList<DbID> activeDbIDs() const { return idsOf(m_active); }

    /// Where the user's next range selection begins. Invalid if the program has selected photos: the range then begins
    /// at the hot photo.
    HID lastTouched() const { return m_lastTouched; }
    void setLastTouched(const HID &hid) { m_lastTouched = hid; }

    // All calls between beginChange() and endChange() are one change.
    void beginChange();
    /// Selects only these records. Photos that were already selected keep their places, and records without an order
    /// are added at the end. The record with the flag Hot becomes the hot one.
    void setList(const Records &records);
    /// Adds a record at the end. Moves it there if it is already selected.
    void addItem(SelectionRecord record);
    void removeItem(const HID &hid);
    /// If `hot` is false, no photo is hot. If the hot photo is removed, the last one that stays becomes hot.
    void setHot(const HID &hid, bool hot) { m_newHot = hot ? hid : HID(); }
    void setVisible(const HID &hid, bool visible) { setFlag(hid, SelectionRecord::Visible, visible); }
    void setParentId(const HID &hid, const DbID &parent);
    void endChange();

signals:
    void selectionChanged();
    /// The hot photo and the previous hot one are always in one of these lists.
    void selectionChanged(const SelectionList::Records &added, const SelectionList::Records &removed,
                          const SelectionList::Records &changed);

private:
    SelectionRecord *changeable(const HID &hid);
    void setFlag(const HID &hid, SelectionRecord::Flag flag, bool on);
    HID nextHot() const;

    Records m_selected, m_visible, m_active;
    QHash<HID, qsizetype> m_places; ///< indexes in m_selected
    HID m_hot;
    HID m_lastTouched;
    unsigned m_lastOrder = 0;

    // The change in progress. A record is in one of these, or in both of the first two if it moves to the end.
    QSet<HID> m_removed;
    QHash<HID, SelectionRecord> m_added;
    QHash<HID, SelectionRecord> m_changed;
    HID m_newHot;

public:
    // --- Neither program uses what follows

    // Like setVisible()
    void setActive(const HID &hid, bool active) { setFlag(hid, SelectionRecord::Active, active); }
    void setPinned(const HID &hid, bool pinned) { setFlag(hid, SelectionRecord::Pinned, pinned); }
};

/// The data of a drag within the program: the visible part of a selection. Drop targets recognise it by its class.
class SelectionMime : public QMimeData
{
    Q_OBJECT

public:
    explicit SelectionMime(const SelectionList &source);
    const SelectionList &selection() const { return m_selection; }

private:
    const SelectionList m_selection;
};
