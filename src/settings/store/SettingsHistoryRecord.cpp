#include "settings/store/SettingsHistoryRecord.h"

#include "options/list/OptionNames.h"
#include "settings/store/EditTimes.h"
#include "settings/store/SettingsTables.h"

#include <QRegularExpression>

#include <ranges>
#include <set>

SettingsHistoryRecord::SettingsHistoryRecord(const QMultiMap<int, NewSettingsItem> &rows, const QString &name, qint64 revision)
    : name(name), closed(true), unsaved(false), revision(revision), m_rows(rows)
{
}

SettingsHistoryRecord::SettingsHistoryRecord(DbID settings, const Settings &current, const Settings &change, const QString &name)
    : name(name), revision(SettingsTables::instance().revisions.drawRevision(settings.db)),
      m_change(std::make_unique<Settings>(change)), m_inverse(std::make_unique<Settings>())
{
    m_inverse->inverse(&current, &change);
    m_inverse->adjustsCrop = std::exchange(m_change->adjustsCrop, false);
    change.toSettingsItems(m_rows, settings, true, &current);
}

static const Settings *fromStepRows(std::unique_ptr<Settings> &made, const QMultiMap<int, NewSettingsItem> &rows, bool newValues)
{
    if (!made && !rows.isEmpty()) {
        made = std::make_unique<Settings>();
        made->fromSettingsItems(rows, {}, false, newValues);
    }
    return made.get();
}

const Settings *SettingsHistoryRecord::undo() const
{
    return fromStepRows(m_inverse, m_rows, false);
}

const Settings *SettingsHistoryRecord::redo() const
{
    return fromStepRows(m_change, m_rows, true);
}

void SettingsHistoryRecord::note(const QString &name, const QString &old, const QString &value)
{
    NewSettingsItem note;
    note.layer = -1; // readers ignore unknown rows of this layer
    note.name = name;
    note.oldValue = old;
    note.value = value;
    m_rows.insert(note.layer, note);
    closed = true;
}

void SettingsHistoryRecord::merge(DbID settings, const Settings &current, const Settings &change)
{
    QMultiMap<int, NewSettingsItem> rows;
    change.toSettingsItems(rows, settings, true, &current);
    for (const NewSettingsItem &row : rows) {
        auto old = m_rows.find(row.layer);
        while (old != m_rows.end() && old.key() == row.layer && old->name != row.name)
            ++old;
        if (old != m_rows.end() && old.key() == row.layer)
            old->value = row.value;
        else
            m_rows.insert(row.layer, row); // the first edit didn't change this option
    }
    m_change = std::make_unique<Settings>(change);
    m_change->adjustsCrop = false;
}

QMultiMap<int, NewSettingsItem> changedRows(const Settings &from, const Settings &to)
{
    Settings change;
    change.diff(&from, &to);
    QMultiMap<int, NewSettingsItem> rows;
    change.toSettingsItems(rows, {}, false, &from);
    return rows;
}

/// Renumbers layers and regions as EditTimes::unifyNumbers() has done.
static QMultiMap<int, NewSettingsItem> renumbered(const QMultiMap<int, NewSettingsItem> &rows, const QMap<QString, QString> &numbers)
{
    static const QRegularExpression id(QStringLiteral("regionid=[^;]*"));
    const auto now = [&numbers](const QString &thing) { return numbers.value(thing, thing); };
    QMultiMap<int, NewSettingsItem> moved;
    const QList<NewSettingsItem> all = rows.values();
    for (NewSettingsItem row : std::views::reverse(all)) { // a QMultiMap returns them in reverse order
        const int layer = now(QString::number(row.layer)).toInt();
        if (row.name == layerPositionRow && layer != row.layer)
            continue; // the layer keeps its present position, or is added at the end
        row.layer = layer;
        const bool isRegion = row.name.startsWith(regionRow);
        const QString region = now(EditTimes::entryOf(row).name()).section(u'-', -1);
        for (QString *const value : {&row.value, &row.oldValue})
            if (isRegion)
                value->replace(id, QLatin1String("regionid=") + region);
            else if (row.name == layerIDRow || row.name == currentLayerRow)
                *value = now(*value);
        if (isRegion)
            row.name = regionRow + region + u'-' + row.name.section(u'-', -1);
        moved.insert(layer, row);
    }
    return moved;
}

Settings replayed(QMultiMap<int, NewSettingsItem> stepRows, bool forward, const Settings &present, const QList<QMultiMap<int, NewSettingsItem>> &since)
{
    for (const QMultiMap<int, NewSettingsItem> &step : since) {
        QMap<QString, QString> numbers;
        for (const NewSettingsItem &row : step.values(-1))
            if (row.name == SettingsHistoryRecord::renumbered)
                numbers.insert(row.oldValue, row.value);
        if (!numbers.isEmpty())
            stepRows = renumbered(stepRows, numbers);
    }
    const auto placeOf = [](const NewSettingsItem &row) { return std::pair(row.layer, row.name); };
    const auto wholeOf = [](const NewSettingsItem &row) { return row.layer > 0 ? EditTimes::Entry{row.layer} : EditTimes::entryOf(row); };
    QMultiMap<int, NewSettingsItem> rows;
    present.toSettingsItems(rows, {}, false, nullptr);
    QMap<std::pair<int, QString>, QString> values;
    for (const NewSettingsItem &row : std::as_const(rows))
        values.insert(placeOf(row), row.value);
    std::set<EditTimes::Entry> changedSince;
    QSet<std::pair<int, QString>> known;
    for (const NewSettingsItem &row : std::as_const(stepRows)) {
        known += placeOf(row);
        const QString &left = forward ? row.oldValue : row.value;
        if (!isListOption(row.name) && row.name != layerPositionRow
            && EditTimes::withoutIdAndPosition(values.value(placeOf(row), left)) != EditTimes::withoutIdAndPosition(left))
            changedSince.insert(wholeOf(row));
    }
    stepRows.removeIf([&](QMultiMap<int, NewSettingsItem>::iterator row) { return changedSince.contains(wholeOf(*row)); });
    Settings change;
    change.fromSettingsItems(stepRows, {}, false, forward);
    change.delLayers.removeIf([&](int layer) { // keep layers that were edited since
        return std::ranges::any_of(rows.values(layer), [&](const NewSettingsItem &row) { return row.name != layerPositionRow && !known.contains(placeOf(row)); });
    });
    return change;
}
