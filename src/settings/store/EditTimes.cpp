#include "settings/store/EditTimes.h"

#include "core/props/XmlText.h"
#include "options/list/OptionNames.h"
#include "settings/model/ChosenSettings.h"
#include "settings/model/Settings.h"

#include <QCryptographicHash>
#include <QUrl>

static constexpr int timeBase = 36;

/// Without what no sidecar can hold: else a text would count as changed when it comes back from there.
static QString digestOf(const QString &text)
{
    constexpr qsizetype length = 5; // two values of a photo have the same one once in a thousand million times
    return QString::fromLatin1(QCryptographicHash::hash(storableInXml(text).toUtf8(), QCryptographicHash::Md5).toBase64(QByteArray::Base64UrlEncoding).left(length));
}

static QString entryIn(int layer, const QString &name) { return QString::number(layer) + u'.' + name; }
static QString existenceOf(int layer) { return entryIn(layer, layerIDRow); }
static bool isNumbered(int layer) { return layer != SettingsLayer::mainID && layer != SettingsLayer::healID; }
static int layerOf(const QString &entry) { return entry.section(u'.', 0, 0).toInt(); }

EditTimes::EditTimes(const QString &text)
{
    for (const QString &group : text.split(u' ', Qt::SkipEmptyParts)) {
        const qint64 time = group.section(u':', 0, 0).toLongLong(nullptr, timeBase);
        for (const QString &edit : group.section(u':', 1).split(u',', Qt::SkipEmptyParts))
            if (edit.contains(u'=')) // else it is what older versions have noted
                m_edits[edit.section(u'=', 0, 0)] = {time, edit.section(u'=', 1)};
    }
}

QString EditTimes::text() const
{
    QMap<qint64, QStringList> edits;
    for (const auto &[entry, edit] : m_edits.asKeyValueRange())
        edits[edit.time] += entry + u'=' + edit.digest;
    QStringList groups;
    for (const auto &[time, entries] : edits.asKeyValueRange())
        groups += QString::number(time, timeBase) + u':' + entries.join(u',');
    return groups.join(u' ');
}

EditTimes::Times EditTimes::times() const
{
    Times times;
    for (const auto &[entry, edit] : m_edits.asKeyValueRange())
        times.insert(entry, edit.time);
    return times;
}

QString EditTimes::entryOf(const NewSettingsItem &row)
{
    QString name = row.name;
    if (name.startsWith(regionRow))
        name = name.section(u'-', 0, 2); // without its kind, which may be another now
    else if (isListOption(name))
        name += u'/' + digestOf(row.value.startsWith(u'-') ? row.value.mid(1) : row.value.isEmpty() ? row.oldValue : row.value);
    else
        for (const QStringList &group : companions())
            if (group.contains(name))
                name = group.first();
    return entryIn(row.layer, QString::fromLatin1(QUrl::toPercentEncoding(name, "/")));
}

EditTimes::Values EditTimes::valuesOf(const Settings &settings)
{
    const auto standard = Settings::withMainLayer(); // what it doesn't hold is as in a new photo
    QMultiMap<int, NewSettingsItem> rows;
    settings.toSettingsItems(rows, {}, false, &standard);
    QMap<QString, QStringList> texts;
    for (const NewSettingsItem &row : std::as_const(rows))
        if (row.layer > 0 ? row.name != newLayerRow : row.layer == 0 && (!row.name.startsWith(u'-') || row.name.startsWith(regionRow)))
            texts[entryOf(row)] += row.name + u'=' + (row.name == layerIDRow ? QString() : row.value); // it may get another number
    Values values;
    for (auto [entry, parts] : texts.asKeyValueRange()) {
        parts.sort();
        values[entry] = digestOf(parts.join(u'\n'));
    }
    return values;
}

QString EditTimes::textOf(const QList<NewSettingsItem> &rows, qint64 time)
{
    EditTimes changed;
    for (const NewSettingsItem &row : rows)
        if (row.layer >= 0)
            changed.m_edits.insert(entryOf(row), {time, {}});
    return changed.text();
}

void EditTimes::update(const Values &present, const Times &known, qint64 otherwise, bool knewAll)
{
    qint64 earliest = 0;
    for (const Edit &edit : std::as_const(m_edits))
        earliest = knewAll ? std::max(earliest, edit.time + 1) : 0;
    QSet<QString> entries(m_edits.keyBegin(), m_edits.keyEnd());
    entries.unite({present.keyBegin(), present.keyEnd()});
    entries.unite({known.keyBegin(), known.keyEnd()});
    for (const QString &entry : std::as_const(entries)) {
        const int layer = layerOf(entry);
        const QString digest = present.value(entry);
        const bool isExistence = entry == existenceOf(layer), isBirth = isExistence && !digest.isEmpty();
        if (layer > 0 && !isExistence && !present.contains(existenceOf(layer))) {
            m_edits.remove(entry); // gone with the layer
            continue;
        }
        if (const Edit noted = edit(entry); noted.digest == digest && (isExistence || known.value(entry) <= noted.time)) // else it has its old value again
            continue;
        const qint64 time = known.value(entry, isBirth ? 0 : otherwise); // others would take another birth for another layer
        const int apart = isBirth && isNumbered(layer) ? layer : 0; // layers that were made at once would pass for the same one
        m_edits[entry] = {isBirth && time == 0 ? 0 : std::max(time, earliest) + apart, digest};
    }
    if (isEmpty())
        m_edits.insert({}, {}); // tells a photo without edits from one of which nothing was noted
}

EditTimes EditTimes::until(const QDateTime &date) const
{
    EditTimes earlier = *this;
    earlier.m_edits.removeIf([last = date.toMSecsSinceEpoch()](QMap<QString, Edit>::iterator edit) { return edit->time > last; });
    return earlier;
}

void EditTimes::learn(const EditTimes &theirs, const Values &present)
{
    for (const auto &[entry, edit] : theirs.m_edits.asKeyValueRange())
        if (edit.digest == present.value(entry) && edit.time >= this->edit(entry).time)
            m_edits[entry] = edit;
}

void EditTimes::takeLater(QMultiMap<int, NewSettingsItem> &changes, const EditTimes &theirs) const
{
    QSet<int> comeOrGo;
    for (const NewSettingsItem &row : std::as_const(changes))
        if (row.layer > 0 && row.name == layerIDRow)
            comeOrGo += row.layer;
    changes.removeIf([&](QMultiMap<int, NewSettingsItem>::iterator row) {
        const QString entry = entryOf(*row);
        const bool isWhole = comeOrGo.contains(row->layer);
        const Edit own = isWhole ? lastIn(row->layer) : edit(entry), other = isWhole ? theirs.lastIn(row->layer) : theirs.edit(entry);
        return row->layer < 0 || other <= own || (!isWhole && other.digest == own.digest);
    });
}

qint64 EditTimes::birthOf(int layer) const
{
    const Edit existence = isNumbered(layer) ? m_edits.value(existenceOf(layer)) : Edit();
    return existence.digest.isEmpty() ? 0 : existence.time;
}

void EditTimes::renumber(const QMap<int, int> &numbers)
{
    QMap<QString, Edit> moved;
    for (const QString &entry : m_edits.keys())
        if (const int layer = layerOf(entry); numbers.contains(layer))
            moved[entryIn(numbers[layer], entry.section(u'.', 1))] = m_edits.take(entry);
    m_edits.insert(moved);
}

/// What a layer never had is as old as the layer.
EditTimes::Edit EditTimes::edit(const QString &entry) const { return m_edits.value(entry, {birthOf(layerOf(entry)), {}}); }

EditTimes::Edit EditTimes::lastIn(int layer) const
{
    Edit last;
    for (const auto &[entry, edit] : m_edits.asKeyValueRange())
        if (layerOf(entry) == layer)
            last = std::max(last, edit);
    return last;
}
