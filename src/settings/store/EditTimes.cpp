#include "settings/store/EditTimes.h"

#include "core/props/XmlText.h"
#include "options/list/OptionNames.h"
#include "settings/model/ChosenSettings.h"
#include "settings/model/Settings.h"
#include "settings/store/SettingsHistoryRecord.h"

#include <QCryptographicHash>
#include <QRegularExpression>
#include <QUrl>

#include <algorithm>
#include <limits>
#include <map>
#include <ranges>

static constexpr int timeBase = 36;

/// Leaves out signs that no sidecar can hold: else a text would count as changed when it comes back from there.
static QString digestOf(const QString &text)
{
    constexpr qsizetype length = 5; // two values of a photo have the same one once in a thousand million times
    return QString::fromLatin1(QCryptographicHash::hash(storableInXml(text).toUtf8(), QCryptographicHash::Md5).toBase64(QByteArray::Base64UrlEncoding).left(length));
}

static QString entryIn(int layer, const QString &name) { return QString::number(layer) + u'.' + name; }
static int layerOf(const QString &entry) { return entry.section(u'.', 0, 0).toInt(); }
static const QString regionOrderRow = QStringLiteral("-regions");

// Beside the entries stand notes, which have a "!" in their names. Without a time, a name is what all notes of its sort begin with.
static QString noteName(const QString &what, qint64 time) { return what + u'!' + (time ? QString::number(time, timeBase) : QString()); }
static bool isNote(const QString &entry) { return entry.contains(u'!'); }
/// When the version was made.
static const QString versionNote = QStringLiteral("0.!version");
/// How a layer or region looked that has gone.
static QString goneNote(const QString &kind, qint64 birth = 0) { return noteName(kind, birth); }
/// An edit of this time was taken back.
static QString takenBackNote(const QString &entry, qint64 time) { return noteName(entry, time); }
/// What the entry had been since this time, before it was edited: there an undo leads.
static QString earlierNote(const QString &entry, qint64 time = 0) { return noteName(entry + u'^', time); }
static bool isEarlierNote(const QString &entry) { return entry.contains(u'^'); }

// Layers, and the regions of each, are kinds of things. Their entries end with a number
static const QString layerKind = QStringLiteral("0.-layer-");
static QString layerEntry(int layer) { return layerKind + QString::number(layer); }
static QString kindOf(const QString &entry)
{
    return !isNote(entry) && (entry.startsWith(layerKind) || entry.contains(regionRow)) ? entry.left(entry.lastIndexOf(u'-') + 1) : QString();
}
static int numberOf(const QString &thing) { return thing.section(u'-', -1).toInt(); }

/// Of all values of a layer or region.
static QString digestOf(const EditTimes::Values &values, const QString &thing)
{
    const QString part = thing.startsWith(layerKind) ? thing.mid(layerKind.size()) : thing;
    QString look;
    for (const auto &[entry, digest] : values.asKeyValueRange())
        if (entry == part || entry.startsWith(part + u'.'))
            look += entry.mid(part.size()) + digest;
    return digestOf(look);
}

EditTimes::EditTimes(const QString &text)
{
    QHash<QString, QList<qint64>> steps; // an entry may come again: who edits thousands of photos only adds to their texts
    for (const QString &group : text.split(u' ', Qt::SkipEmptyParts)) {
        const qint64 time = group.section(u':', 0, 0).toLongLong(nullptr, timeBase);
        for (const QString &edit : group.section(u':', 1).split(u',', Qt::SkipEmptyParts))
            if (edit.contains(u'=')) { // else it is damaged
                const QString entry = edit.section(u'=', 0, 0);
                const qint64 before = m_edits.value(entry).time;
                qint64 last = time;
                if (time > 0 && before != 0)
                    steps[entry] += before;
                if (time < 0 && before > 0) { // the edit before was taken back
                    m_edits[takenBackNote(entry, before)].time = before;
                    last = steps[entry].isEmpty() ? time : steps[entry].takeLast();
                }
                m_edits[entry] = {last, edit.section(u'=', 1).section(u'@', 0, 0), edit.section(u'@', 1).toLongLong(nullptr, timeBase)};
            }
    }
}

EditTimes::EditTimes(const Times &times)
{
    for (const auto &[entry, time] : times.asKeyValueRange())
        m_edits[entry].time = time;
}

QString EditTimes::text(bool forOthers) const
{
    QMap<qint64, QStringList> edits;
    for (const auto &[entry, edit] : m_edits.asKeyValueRange())
        if (!forOthers || !isEarlierNote(entry))
            edits[edit.time] += entry + u'=' + edit.digest + (edit.birth ? u'@' + QString::number(edit.birth, timeBase) : QString());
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

const QList<QStringList> &EditTimes::wholes()
{
    static const QList<QStringList> wholes = [] {
        QList<QStringList> groups = companions();
        const auto add = [&groups](const QString &name, const QStringList &others) {
            std::ranges::find_if(groups, [&](const QStringList &group) { return group.contains(name); })->append(others);
        };
        // Where an earlier click leads back to, which a reset leaves alone
        add(Options::whitetype.name, {Options::whitered.name, Options::whitegreen.name, Options::whiteblue.name, Options::lmb.name, Options::lmr.name,
                                      Options::lkelvin.name, Options::ltint.name, Options::ckelvin.name, Options::ctint.name});
        add(Options::cropon.name, {Options::rotateangle.name, Options::bMirrorOn.name});
        add(Options::curves_m_cn.name, {Options::curves_m_ilo.name, Options::curves_m_ihi.name, Options::curves_m_olo.name, Options::curves_m_ohi.name,
                                        Options::curves_m_imid.name});
        return groups;
    }();
    return wholes;
}

QString EditTimes::entryOf(const NewSettingsItem &row)
{
    QString name = row.name;
    if (name == layerIDRow)
        return layerEntry(row.layer);
    if (name.startsWith(regionRow))
        name = name.section(u'-', 0, 2); // without its kind, which may be another now
    else if (isListOption(name))
        name += u'/' + digestOf(row.value.startsWith(u'-') ? row.value.mid(1) : row.value.isEmpty() ? row.oldValue : row.value);
    else
        for (const QStringList &group : wholes())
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
        if (row.name == layerIDRow || row.name.startsWith(regionRow))
            texts[entryOf(row)] += row.name == layerIDRow ? QString() : row.name.section(u'-', -1) + lookOf(row.value);
        else if (row.layer > 0 ? row.name != newLayerRow : row.layer == 0 && !row.name.startsWith(u'-'))
            texts[entryOf(row)] += row.name + u'=' + row.value;
    for (const auto &[id, layer] : settings.layersByID)
        for (const SettingsRegion *const region : layer.regionsByPos())
            texts[entryIn(id, regionOrderRow)] += QString::number(region->position).rightJustified(5) + u'.' + QString::number(region->id);
    Values values;
    for (auto [entry, parts] : texts.asKeyValueRange()) {
        parts.sort();
        values[entry] = digestOf(parts.join(u'\n'));
    }
    return values;
}

QString EditTimes::lookOf(const QString &value)
{
    static const QRegularExpression place(QStringLiteral("region(id|pos)=[^;]*;"));
    return QString(value).remove(place);
}

EditTimes::Times EditTimes::timesOf(const QList<NewSettingsItem> &rows, qint64 time)
{
    Times times;
    for (const NewSettingsItem &row : rows)
        if (row.layer >= 0)
            times.insert(entryOf(row), time);
    return times;
}

void EditTimes::update(const Values &present, const Times &known, qint64 otherwise, bool knewAll)
{
    qint64 earliest = 0;
    Values before;
    for (const auto &[entry, edit] : m_edits.asKeyValueRange()) {
        earliest = knewAll ? std::max({earliest, edit.time + 1, edit.birth + 1}) : 0;
        if (!isNote(entry) && !edit.digest.isEmpty())
            before[entry] = edit.digest;
    }
    QSet<QString> entries(m_edits.keyBegin(), m_edits.keyEnd());
    entries.unite({present.keyBegin(), present.keyEnd()});
    entries.unite({known.keyBegin(), known.keyEnd()});
    for (const QString &entry : std::as_const(entries)) {
        if (isNote(entry)) {
            if (known.contains(entry)) // a takenBackNote()
                m_edits[entry].time = known[entry];
            continue;
        }
        const Edit last = edit(entry);
        const QString kind = kindOf(entry), now = present.value(entry);
        const int layer = layerOf(entry);
        const bool goesWithLayer = layer > 0 && !present.contains(layerEntry(layer)), hasGone = !kind.isEmpty() && now.isEmpty();
        const bool hasOldValueAgain = known.value(entry) > last.time;
        if (!goesWithLayer && now == last.digest && (hasGone || !hasOldValueAgain))
            continue;
        const bool isTakenBack = known.value(entry) < 0;
        if (isTakenBack && !goesWithLayer && takeBack(entry, now))
            continue;
        const qint64 time = isTakenBack && !earliest ? otherwise : std::max(std::abs(known.value(entry, otherwise)), earliest);
        if (goesWithLayer || (hasGone && last.birth)) {
            m_edits.remove(entry); // another layer or region may get its number
            if (last.birth && !last.digest.isEmpty())
                m_edits[goneNote(kind, last.birth)] = {time, digestOf(before, entry)}; // an undo may bring it back
            continue;
        }
        if (kind.isEmpty() && known.contains(entry))
            noteEarlier(entry, last);
        const bool isNew = !kind.isEmpty() && last.digest.isEmpty() && numberOf(entry) != SettingsLayer::healID;
        const bool isMadeHere = isNew && knewAll && known.contains(entry);
        m_edits[entry] = {time, now, isMadeHere ? birthOf(kind, digestOf(present, entry), time + numberOf(entry)) : last.birth}; // several may be made at once
    }
    if (isEmpty())
        m_edits.insert({}, {}); // tells a photo without edits from one of which nothing was noted
}

QStringList EditTimes::earlier(const QString &entry) const
{
    QStringList notes;
    for (auto note = m_edits.lowerBound(earlierNote(entry)); note != m_edits.end() && note.key().startsWith(earlierNote(entry)); ++note)
        notes += note.key();
    return notes;
}

void EditTimes::noteEarlier(const QString &entry, const Edit &last)
{
    constexpr qsizetype most = 5;
    m_edits[earlierNote(entry, last.time)] = last;
    if (const QStringList notes = earlier(entry); notes.size() > most)
        m_edits.remove(notes.first());
}

/// An undo has led back to this value: it is as old as before, and the edits since then count for nothing. False if it wasn't noted.
bool EditTimes::takeBack(const QString &entry, const QString &value)
{
    QMap<QString, Edit> edits = m_edits;
    const QStringList notes = earlier(entry);
    for (const QString &note : std::views::reverse(notes)) {
        Edit &last = edits[entry];
        edits[takenBackNote(entry, last.time)].time = last.time;
        last = edits.take(note);
        if (last.digest == value) {
            m_edits = edits;
            return true;
        }
    }
    return false;
}

bool EditTimes::forgetLost(const Values &present, const Times &changed)
{
    QStringList lost;
    for (const auto &[entry, edit] : m_edits.asKeyValueRange())
        if (!isNote(entry) && !edit.digest.isEmpty() && edit.digest != present.value(entry) && !changed.contains(entry)
            && !changed.contains(layerEntry(layerOf(entry)))) // the user may have removed the layer
            lost += entry;
    if (std::ranges::all_of(lost, [&](const QString &entry) { return present.contains(entry); }))
        return false;
    for (const QString &entry : std::as_const(lost)) {
        m_edits.remove(entry);
        if (present.contains(entry))
            m_edits[entry].digest = present[entry];
    }
    return true;
}

/// Of a new layer or region: `made`, or what it was if an undo has brought it back.
qint64 EditTimes::birthOf(const QString &kind, const QString &look, qint64 made)
{
    for (auto gone = m_edits.lowerBound(goneNote(kind)); gone != m_edits.end() && gone.key().startsWith(goneNote(kind)); ++gone)
        if (gone->digest == look) {
            made = gone.key().section(u'!', 1).toLongLong(nullptr, timeBase);
            m_edits.erase(gone);
            break;
        }
    return made;
}

std::pair<EditTimes::Numbers, EditTimes::Numbers> EditTimes::commonNumbers(Births here, Births there)
{
    const auto adopt = [](Births &own, const Births &others) {
        for (auto number = own.begin(); number != own.end(); ++number)
            if (const qint64 birth = others.value(number.key()); *number == 0 && !own.values().contains(birth))
                *number = birth;
    };
    adopt(here, there);
    adopt(there, here);
    const auto thing = [](const Births &own, int number) { return std::pair(own[number], own[number] ? 0 : number); };
    std::map<std::pair<qint64, int>, int> numbers; // the earliest first
    for (const Births &own : {here, there})
        for (const int number : own.keys())
            numbers[thing(own, number)] = std::max(numbers[thing(own, number)], number);
    const QList<int> all = here.keys() + there.keys();
    int greatest = all.isEmpty() ? 0 : std::ranges::max(all);
    QSet<int> taken;
    for (auto &[thing, number] : numbers) {
        if (taken.contains(number))
            number = ++greatest;
        taken += number;
    }
    const auto given = [&](const Births &own) {
        Numbers given;
        for (const int number : own.keys())
            given[number] = numbers[thing(own, number)];
        return given;
    };
    return {given(here), given(there)};
}

EditTimes::Births EditTimes::birthsOf(const QString &kind) const
{
    Births births;
    for (const auto &[entry, edit] : m_edits.asKeyValueRange())
        if (kindOf(entry) == kind && !edit.digest.isEmpty())
            births[numberOf(entry)] = births.values().contains(edit.birth) ? 0 : edit.birth;
    births.remove(SettingsLayer::healID);
    return births;
}

/// The births here. What was removed there comes last, and so leaves its number to others.
EditTimes::Births EditTimes::birthsBeside(const EditTimes &theirs, const QString &kind) const
{
    Births births = birthsOf(kind);
    const QList<qint64> there = theirs.birthsOf(kind).values();
    for (qint64 &birth : births)
        if (theirs.m_edits.contains(goneNote(kind, birth)) && !there.contains(birth))
            birth += std::numeric_limits<qint64>::max() / 2;
    return births;
}

void EditTimes::renumber(const QString &kind, const Numbers &numbers)
{
    QMap<QString, Edit> moved;
    for (const auto &[entry, edit] : m_edits.asKeyValueRange())
        if (const int layer = layerOf(entry), number = numberOf(entry); kindOf(entry) == kind)
            moved[kind + QString::number(numbers.value(number, number))] = edit;
        else
            moved[kind == layerKind && layer > 0 ? entryIn(numbers.value(layer, layer), entry.section(u'.', 1)) : entry] = edit;
    m_edits = moved;
}

/// Layers or regions that others still have may have been removed here. Until learn(), an entry says when, so that the later of the two counts.
void EditTimes::findGone(const QString &kind, const EditTimes &theirs)
{
    for (const auto &[number, birth] : theirs.birthsOf(kind).asKeyValueRange())
        if (const QString thing = kind + QString::number(number); m_edits.contains(goneNote(kind, birth)) && edit(thing).digest.isEmpty())
            m_edits[thing] = {m_edits[goneNote(kind, birth)].time, {}, birth};
}

/// Gives layers and regions common numbers, in both settings and their times. Returns Joined::numbers.
QMap<QString, QString> EditTimes::keepApart(Settings &settings, Settings &others, EditTimes &theirs)
{
    QMap<QString, QString> changed;
    const auto giveNumbers = [&](const QString &kind, auto &here, auto &there) {
        const auto [own, other] = commonNumbers(birthsBeside(theirs, kind), theirs.birthsBeside(*this, kind));
        for (const auto &[before, now] : own.asKeyValueRange())
            if (const QString in = kind == layerKind ? QString() : kind; before != now)
                changed[in + QString::number(before)] = in + QString::number(now);
        here.changeIDs(own);
        there.changeIDs(other);
        renumber(kind, own);
        theirs.renumber(kind, other);
        findGone(kind, theirs);
        theirs.findGone(kind, *this);
        return own;
    };
    settings.curLayer = giveNumbers(layerKind, settings.layersByID, others.layersByID).value(settings.curLayer, settings.curLayer);
    for (auto &[id, layer] : settings.layersByID)
        if (const auto other = others.layersByID.find(id); other != others.layersByID.end())
            giveNumbers(entryIn(id, regionRow), layer.regionsByID, other->second.regionsByID);
    return changed;
}

/// An edit of others, which counts for nothing if it was taken back here.
EditTimes::Edit EditTimes::heard(const QString &entry, const Edit &theirs) const
{
    return theirs.time > edit(entry).time && m_edits.contains(takenBackNote(entry, theirs.time)) ? Edit{-1, theirs.digest} : theirs;
}

/// Leaves only the changes to values that are later than ours. A layer comes or goes as a whole.
void EditTimes::takeLater(QMultiMap<int, NewSettingsItem> &changes, const EditTimes &theirs) const
{
    QSet<int> comeOrGo;
    for (const NewSettingsItem &row : std::as_const(changes))
        if (row.layer > 0 && row.name == layerIDRow)
            comeOrGo += row.layer;
    changes.removeIf([&](QMultiMap<int, NewSettingsItem>::iterator row) {
        QString entry = entryOf(*row);
        if (row->name.startsWith(regionRow) && edit(entry).digest == theirs.edit(entry).digest)
            entry = entryIn(row->layer, regionOrderRow);
        const bool isWhole = comeOrGo.contains(row->layer);
        const Edit own = isWhole ? lastIn(row->layer) : theirs.heard(entry, edit(entry));
        const Edit other = isWhole ? theirs.lastIn(row->layer) : heard(entry, theirs.edit(entry));
        return row->layer < 0 || other <= own || (!isWhole && other.digest == own.digest);
    });
}

/// Takes over the times of values that have come from others.
void EditTimes::learn(const EditTimes &theirs, const Values &present)
{
    for (const auto &[entry, edit] : theirs.m_edits.asKeyValueRange()) {
        const Edit own = m_edits.value(entry);
        const bool hasCome = edit.birth && own.digest.isEmpty() && present.contains(entry);
        const bool isLater = !m_edits.contains(entry) || heard(entry, edit) > theirs.heard(entry, own); // an undo may have led to what nobody had noted here
        if (hasCome || ((isNote(entry) || edit.digest == present.value(entry)) && isLater)) {
            m_edits[entry] = edit;
            for (const QString &note : earlier(entry))
                m_edits.remove(note); // an undo that leads back further counts as a new edit
        }
    }
    m_edits.removeIf([](QMap<QString, Edit>::iterator gone) { return gone->birth && gone->digest.isEmpty(); }); // of findGone()
}

EditTimes::Joined EditTimes::join(Settings &settings, Settings others, EditTimes theirs)
{
    Joined joined;
    joined.numbers = keepApart(settings, others, theirs);
    joined.changes = changedRows(settings, others);
    takeLater(joined.changes, theirs);
    Settings change;
    change.fromSettingsItems(joined.changes, {}, false, true);
    settings.update(&change, true);
    const Values values = valuesOf(settings);
    learn(theirs, values);
    update(values, {}, 0, true); // what is neither theirs nor ours, as the order of regions of both
    return joined;
}

EditTimes EditTimes::ofNewVersion(const Settings &settings, qint64 birth)
{
    const Values values = valuesOf(settings);
    Times known;
    for (const QString &entry : values.keys())
        known.insert(entry, birth);
    EditTimes times;
    times.update(values, known, birth, true);
    times.m_edits[versionNote] = {birth, {}};
    return times;
}

qint64 EditTimes::birth() const { return m_edits.value(versionNote).time; }

/// A value that its layer never had is as old as the layer.
EditTimes::Edit EditTimes::edit(const QString &entry) const
{
    const auto noted = m_edits.find(entry);
    return noted == m_edits.end() ? Edit{m_edits.value(layerEntry(layerOf(entry))).birth, {}} : *noted;
}

EditTimes::Edit EditTimes::lastIn(int layer) const
{
    Edit last = m_edits.value(layerEntry(layer));
    for (const auto &[entry, edit] : m_edits.asKeyValueRange())
        if (layerOf(entry) == layer && !isNote(entry) && !entry.endsWith(layerPositionRow)) // which also changes as other layers come and go
            last = std::max(last, edit);
    return last;
}
