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
        Active = 2,  ///< actions on the active photos only mean it
        Hot = 4,     ///< the one that is shown and edited
        Pinned = 8
    };

    HID hid;         ///< the entry that shows it: the record's key
    DbID parentId;   ///< the container in which that stands
    DbID id;         ///< the version
    unsigned flags = 0;
    unsigned order = 0; ///< where it stands among the selected; 0 in a record that comes last

    bool operator==(const SelectionRecord &) const = default;
};

/// What the user has selected, in that order. The program's list is Commander::the()->selection(); it changes by steps of the
/// undo stack, see SelectionCommand.
///
///     list.beginChange();
///     list.addItem({hid, folder, version, SelectionRecord::Visible});
///     list.setHot(hid, true);
///     list.endChange();                            // now all hear of it
///
/// Belongs to the GUI thread.
class SelectionList : public QObject
{
    Q_OBJECT

public:
    using Records = QList<SelectionRecord>;

    SelectionList() = default;
    /// Just these, such as for a step on photos that needn't be selected.
    explicit SelectionList(const Records &records);

    // These never change: whoever keeps one shares it.
    const Records &selectedList() const { return m_selected; }
    const Records &visibleList() const { return m_visible; }
    /// The visible photos that are marked as active, and the hot one.
    const Records &activeList() const { return m_active; }

    /// The photo that is shown and edited; a record without ids if there is none.
    const SelectionRecord &hotness() const { return record(m_hot); }
    /// Its version; invalid while the browser doesn't show it: what can't be seen can't be edited.
    DbID shownId() const { return hotness().flags & SelectionRecord::Visible ? hotness().id : DbID(); }
    /// A record without ids if it isn't selected.
    const SelectionRecord &record(const HID &hid) const;
    bool contains(const HID &hid) const { return m_places.contains(hid); }

    static QList<HID> entriesOf(const Records &records);
    static QList<DbID> idsOf(const Records &records);
    QList<DbID> selectedDbIDs() const { return idsOf(m_selected); }
    QList<DbID> visibleDbIDs() const { return idsOf(m_visible); }
    QList<DbID> activeDbIDs() const { return idsOf(m_active); }

    /// Where a range begins that the user selects next. Invalid where others have selected for him: then it begins at the hot one.
    HID lastTouched() const { return m_lastTouched; }
    void setLastTouched(const HID &hid) { m_lastTouched = hid; }

    // What follows until endChange() is one change.
    void beginChange();
    /// Selects just these. Photos that were selected keep their places, and those without an order come last. The record with the flag Hot
    /// gets hot.
    void setList(const Records &records);
    /// Comes last, also if it is selected already.
    void addItem(SelectionRecord record);
    void removeItem(const HID &hid);
    /// False leaves none hot. If the hot one is removed, the last that stays gets hot.
    void setHot(const HID &hid, bool hot) { m_newHot = hot ? hid : HID(); }
    void setVisible(const HID &hid, bool visible) { setFlag(hid, SelectionRecord::Visible, visible); }
    void setParentId(const HID &hid, const DbID &parent);
    void endChange();

signals:
    void selectionChanged();
    /// The hot one, and who was it before, are always among them.
    void selectionChanged(const SelectionList::Records &added, const SelectionList::Records &removed,
                          const SelectionList::Records &changed);

private:
    SelectionRecord *changeable(const HID &hid);
    void setFlag(const HID &hid, SelectionRecord::Flag flag, bool on);
    HID nextHot() const;

    Records m_selected, m_visible, m_active;
    QHash<HID, qsizetype> m_places; ///< in m_selected
    HID m_hot;
    HID m_lastTouched;
    unsigned m_lastOrder = 0;

    // The change that is being made. An item stands in one of them, or in the first two when it moves to the end.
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

/// What a drag within the program carries: the visible part of a selection. Who takes drops knows it by its class.
class SelectionMime : public QMimeData
{
    Q_OBJECT

public:
    explicit SelectionMime(const SelectionList &source);
    const SelectionList &selection() const { return m_selection; }

private:
    const SelectionList m_selection;
};
