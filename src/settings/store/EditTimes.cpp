#include "settings/store/EditTimes.h"

#include "core/props/XmlText.h"
#include "options/list/OptionList.h"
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
#include <set>

/// Ignores characters that sidecars can't contain. Otherwise, a text would count as changed when it is read from there.
static QString digestOf(const QString &text)
{
    constexpr qsizetype length = 5; // two values have the same digest with a probability of 1 in 10^9
    return QString::fromLatin1(QCryptographicHash::hash(storableInXml(text).toUtf8(), QCryptographicHash::Md5).toBase64(QByteArray::Base64UrlEncoding).left(length));
}

// The stored form: "TIME:NAME=DIGEST,NAME=DIGEST@BIRTH TIME:NAME=", sorted by time and name. Times are in base 36. The
// names:
//     0.exposureval  1.keywordlist/DIGEST   an option or an element of a list, in the layer with this number
//     0.-layer-1  1.-region-2               a layer, a region
//     NAME!TIME  NAME^!TIME                 an undone edit, an earlier value
//     0.-layer-!BIRTH  1.-region-!BIRTH     a removed layer or region
//     0.!version                            the version, with the time when it was created
// An empty name marks a photo without edits. If the whole text is empty, nothing was noted yet.
static constexpr int timeBase = 36;
static const QString layerRow = QStringLiteral("-layer-"), regionOrderRow = QStringLiteral("-regions"), versionName = QStringLiteral("0.!version");

/// Returns the beginning of the names of a layer's regions, or of the version's layers.
static QString namePrefix(int parent) { return parent == EditTimes::version ? QStringLiteral("0.") + layerRow : QString::number(parent) + u'.' + regionRow; }

QString EditTimes::Entry::name() const
{
    if (!option.isEmpty())
        return QString::number(layer) + u'.' + QString::fromLatin1(QUrl::toPercentEncoding(option, "/"));
    return *this == Entry() ? QString() : *this == Entry{version} ? versionName : namePrefix(parent()) + QString::number(number());
}

static std::pair<QStringView, QStringView> splitAt(QChar mark, QStringView text)
{
    const qsizetype place = text.indexOf(mark);
    return place < 0 ? std::pair(text, QStringView()) : std::pair(text.first(place), text.sliced(place + 1));
}

/// Returns the entry with this name, or its parent if the name ends without the number of a layer or region.
static EditTimes::Entry entryNamed(QStringView name)
{
    const auto [layer, option] = splitAt(u'.', name);
    const QStringView number = option.sliced(option.lastIndexOf(u'-') + 1);
    if (option.startsWith(layerRow))
        return {number.isEmpty() ? EditTimes::version : number.toInt()};
    if (option.startsWith(regionRow))
        return {layer.toInt(), number.isEmpty() ? -1 : number.toInt()};
    return {layer.toInt(), -1, QUrl::fromPercentEncoding(option.toUtf8())};
}

EditTimes::EditTimes(const QString &text)
{
    for (const QStringView group : QStringView(text).split(u' ', Qt::SkipEmptyParts)) {
        const auto [time, edits] = splitAt(u':', group);
        for (const QStringView stored : edits.split(u',', Qt::SkipEmptyParts)) {
            if (!stored.contains(u'='))
                continue; // damaged
            const auto [name, value] = splitAt(u'=', stored);
            const auto [digest, birth] = splitAt(u'@', value);
            const auto [of, note] = splitAt(u'!', name);
            const Edit edit{time.toLongLong(nullptr, timeBase), digest.toString(), birth.toLongLong(nullptr, timeBase)};
            Edits &noted = m_edits[name == versionName ? Entry{version} : entryNamed(of.endsWith(u'^') ? of.chopped(1) : of)];
            Notes &notes = of.endsWith(u'^') ? noted.earlier : of.endsWith(layerRow) || of.endsWith(regionRow) ? noted.removed : noted.takenBack;
            if (!name.contains(u'!') || name == versionName)
                noted.add(edit);
            else
                notes[note.toLongLong(nullptr, timeBase)] = edit;
        }
    }
}

QString EditTimes::text(bool forOthers) const
{
    QMap<qint64, QMap<QString, QString>> texts; // by time and name
    const auto add = [&texts](const QString &name, const Edit &edit) {
        texts[edit.time][name] = name + u'=' + edit.digest + (edit.birth ? u'@' + QString::number(edit.birth, timeBase) : QString());
    };
    const auto addNotes = [&add](const QString &of, const Notes &notes) {
        for (const auto &[note, edit] : notes.asKeyValueRange())
            add(of + u'!' + (note ? QString::number(note, timeBase) : QString()), edit);
    };
    for (const auto &[entry, edits] : m_edits.asKeyValueRange()) {
        const QString name = entry.name();
        if (edits.last)
            add(name, *edits.last);
        addNotes(name, edits.takenBack);
        addNotes(namePrefix(entry.layer), edits.removed);
        if (!forOthers)
            addNotes(name + u'^', edits.earlier);
    }
    QStringList groups;
    for (const auto &[time, edits] : texts.asKeyValueRange())
        groups += QString::number(time, timeBase) + u':' + edits.values().join(u',');
    return groups.join(u' ');
}

/// Adds a later edit. A negative time reverts the last edit instead.
void EditTimes::Edits::add(const Edit &edit)
{
    if (edit.time < 0 && last && last->time > 0) {
        if (earlier.isEmpty())
            earlier[edit.time] = edit;
        takeBack({});
    } else {
        if (last && edit.time > 0)
            earlier[last->time] = *last;
        last = edit;
    }
}

/// Reverts all edits since the entry had this value, which gets back its earlier time. Returns false and changes
/// nothing if the value isn't noted.
bool EditTimes::Edits::takeBack(const QString &value)
{
    const Edits before = *this;
    while (!earlier.isEmpty()) {
        const qint64 time = last ? last->time : 0;
        takenBack[time] = {time};
        last = earlier.take(earlier.lastKey());
        if (last->digest == value)
            return true;
    }
    *this = before;
    return false;
}

void EditTimes::add(const QList<NewSettingsItem> &rows, qint64 time)
{
    for (const NewSettingsItem &row : rows)
        if (row.layer >= 0)
            m_edits[entryOf(row)].last = Edit{time};
}

/// Returns groups of options that are merged as one: companions(), and the options for which these were chosen. A crop
/// fits only the picture as it was rotated and mirrored, and a curve keeps grey neutral only with the limits that it
/// had.
static const QList<QStringList> &mergedGroups()
{
    static const QList<QStringList> mergedGroups = [] {
        QList<QStringList> groups = companions();
        const auto add = [&groups](const QString &name, const QStringList &others) {
            std::ranges::find_if(groups, [&](const QStringList &group) { return group.contains(name); })->append(others);
        };
        // The values to which "Click White" returns. A reset doesn't change them
        add(Options::whitetype.name, {Options::whitered.name, Options::whitegreen.name, Options::whiteblue.name, Options::lmb.name, Options::lmr.name,
                                      Options::lkelvin.name, Options::ltint.name, Options::ckelvin.name, Options::ctint.name});
        add(Options::cropon.name, {Options::rotateangle.name, Options::bMirrorOn.name});
        add(Options::curves_m_cn.name, {Options::curves_m_ilo.name, Options::curves_m_ihi.name, Options::curves_m_olo.name, Options::curves_m_ohi.name,
                                        Options::curves_m_imid.name});
        return groups;
    }();
    return mergedGroups;
}

EditTimes::Entry EditTimes::entryOf(const NewSettingsItem &row)
{
    QString name = row.name;
    if (name == layerIDRow)
        return {row.layer};
    if (name.startsWith(regionRow))
        return {row.layer, name.section(u'-', 2, 2).toInt()}; // without the region's type, which may have changed
    if (isListOption(name))
        name += u'/' + digestOf(row.value.startsWith(u'-') ? row.value.mid(1) : row.value.isEmpty() ? row.oldValue : row.value);
    else
        for (const QStringList &group : mergedGroups())
            if (group.contains(name))
                name = group.first();
    return {row.layer, -1, name};
}

EditTimes::Values EditTimes::valuesOf(const Settings &settings)
{
    const auto standard = Settings::withMainLayer(); // values as in a new photo are left out
    QMultiMap<int, NewSettingsItem> rows;
    settings.toSettingsItems(rows, {}, false, &standard);
    QMap<Entry, QStringList> texts;
    for (const NewSettingsItem &row : std::as_const(rows))
        if (row.name == layerIDRow || row.name.startsWith(regionRow))
            texts[entryOf(row)] += row.name == layerIDRow ? QString() : row.name.section(u'-', -1) + withoutIdAndPosition(row.value);
        else if (row.layer > 0 ? row.name != newLayerRow : row.layer == 0 && !row.name.startsWith(u'-'))
            texts[entryOf(row)] += row.name + u'=' + row.value;
    for (const auto &[id, layer] : settings.layersByID)
        for (const SettingsRegion *const region : layer.regionsByPos())
            texts[{id, -1, regionOrderRow}] += QString::number(region->position).rightJustified(5) + u'.' + QString::number(region->id);
    Values values;
    for (auto [entry, parts] : texts.asKeyValueRange()) {
        parts.sort();
        values[entry] = digestOf(parts.join(u'\n'));
    }
    return values;
}

QString EditTimes::withoutIdAndPosition(const QString &value)
{
    static const QRegularExpression place(QStringLiteral("region(id|pos)=[^;]*;"));
    return QString(value).remove(place);
}

/// The values of such options are in catalogs and sidecars, but not in Settings.
static bool isOfAbsentPlugin(const EditTimes::Entry &entry)
{
    return OptionKey::fromName(*OptionList::s_table, entry.option).isOfAbsentPlugin();
}

/// Returns the digest of all values of a layer or region.
static QString digestOf(const EditTimes::Values &values, const EditTimes::Entry &thing)
{
    if (thing.region >= 0)
        return digestOf(values.value(thing));
    QMap<QString, QString> texts; // sorted by name, as the stored digest depends on the order
    for (const auto &[entry, digest] : values.asKeyValueRange())
        if (entry.layer == thing.layer && entry != thing && !isOfAbsentPlugin(entry))
            texts[entry.name().section(u'.', 1)] = digest;
    QString all;
    for (const auto &[name, digest] : texts.asKeyValueRange())
        all += u'.' + name + digest;
    return digestOf(all);
}

void EditTimes::update(const Values &present, const EditTimes &edits, qint64 otherwise, bool knewAll)
{
    const qint64 earliest = knewAll && !isEmpty() ? latest() + 1 : 0;
    std::set<Entry> entries(m_edits.keyBegin(), m_edits.keyEnd());
    entries.insert(present.keyBegin(), present.keyEnd());
    entries.insert(edits.m_edits.keyBegin(), edits.m_edits.keyEnd());
    for (const Entry &entry : entries) { // each layer before its contents
        const Edits known = edits.m_edits.value(entry);
        const qint64 edited = known.last.value_or(Edit()).time;
        if (!known.takenBack.isEmpty())
            m_edits[entry].takenBack.insert(known.takenBack);
        const Edit last = edit(entry);
        const QString now = present.value(entry);
        const bool isThing = entry.option.isEmpty(), hasGone = isThing && now.isEmpty();
        const bool goesWithLayer = entry.layer > 0 && entry != Entry{entry.layer} && !present.contains({entry.layer});
        // Nothing has changed, unless a later edit has set the same value again
        if (!goesWithLayer && (isOfAbsentPlugin(entry) || (now == last.digest && (hasGone || edited <= last.time))))
            continue;
        if (edited < 0 && !goesWithLayer && m_edits[entry].takeBack(now))
            continue;
        const qint64 time = edited < 0 && !earliest ? otherwise : std::max(std::abs(known.last ? edited : otherwise), earliest);
        if (goesWithLayer || (hasGone && last.birth)) {
            if (last.birth && !last.digest.isEmpty())
                m_edits[{entry.parent()}].removed[last.birth] = {time, digestOf(values(), entry)}; // for an undo
            if (m_edits.contains(entry))
                m_edits[entry].last.reset(); // another layer or region may get the same number
            continue;
        }
        Edits &noted = m_edits[entry];
        if (!isThing && known.last) {
            constexpr qsizetype most = 5;
            noted.earlier[last.time] = last;
            if (noted.earlier.size() > most)
                noted.earlier.erase(noted.earlier.begin());
        }
        noted.last = {time, now, last.birth};
        // Created on this computer. The number distinguishes the births of several objects with the same time
        if (isThing && last.digest.isEmpty() && entry != Entry{SettingsLayer::healID} && knewAll && known.last)
            noted.last->birth = birthOf(entry.parent(), digestOf(present, entry), time + entry.number());
    }
    if (isEmpty())
        m_edits[Entry()].last = Edit(); // marks a photo without edits, see above
}

EditTimes::Values EditTimes::values() const
{
    Values values;
    for (const auto &[entry, edits] : m_edits.asKeyValueRange())
        if (edits.last && !edits.last->digest.isEmpty())
            values[entry] = edits.last->digest;
    return values;
}

/// Returns the latest noted time.
qint64 EditTimes::latest() const
{
    qint64 latest = 0;
    for (const Edits &edits : m_edits) {
        if (edits.last)
            latest = std::max({latest, edits.last->time, edits.last->birth});
        for (const Notes *const notes : {&edits.earlier, &edits.takenBack, &edits.removed})
            for (const Edit &edit : *notes)
                latest = std::max(latest, edit.time);
    }
    return latest;
}

bool EditTimes::forgetLost(const Values &present, const EditTimes &edits)
{
    Values lost = values();
    lost.removeIf([&](Values::iterator value) { // not lost if unchanged, or if it or its layer was edited
        return *value == present.value(value.key()) || isOfAbsentPlugin(value.key()) || edits.m_edits.contains(value.key())
            || edits.m_edits.contains({value.key().layer});
    });
    if (std::ranges::all_of(lost.keys(), [&](const Entry &entry) { return present.contains(entry); }))
        return false;
    for (const Entry &entry : lost.keys()) {
        // Otherwise, the value would get the time of its layer, which may be later than that in the sidecar
        const bool hasTime = present.contains(entry) || !entry.option.isEmpty();
        m_edits[entry].last = hasTime ? std::optional(Edit{0, present.value(entry)}) : std::nullopt;
    }
    return true;
}

/// Returns the birth of a layer or region that was added: `made`, or the earlier one if an undo has restored it.
qint64 EditTimes::birthOf(int parent, const QString &digest, qint64 made)
{
    Notes &removed = m_edits[{parent}].removed;
    const auto same = std::ranges::find(removed, digest, &Edit::digest);
    if (same == removed.end())
        return made;
    const qint64 birth = same.key();
    removed.erase(same);
    return birth;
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
    std::map<std::pair<qint64, int>, int> numbers; // sorted by birth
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

EditTimes::Births EditTimes::birthsOf(int parent) const
{
    Births births;
    for (const auto &[entry, edits] : m_edits.asKeyValueRange())
        if (entry.option.isEmpty() && entry.parent() == parent && edits.last && !edits.last->digest.isEmpty())
            births[entry.number()] = births.values().contains(edits.last->birth) ? 0 : edits.last->birth;
    births.remove(SettingsLayer::healID);
    return births;
}

/// Returns the births on this computer. Objects that the other computer has removed count as the latest, so that they
/// don't take the numbers of existing ones.
EditTimes::Births EditTimes::birthsBeside(const EditTimes &theirs, int parent) const
{
    Births births = birthsOf(parent);
    const QList<qint64> there = theirs.birthsOf(parent).values();
    for (qint64 &birth : births)
        if (theirs.m_edits.value({parent}).removed.contains(birth) && !there.contains(birth))
            birth += std::numeric_limits<qint64>::max() / 2;
    return births;
}

void EditTimes::renumber(int parent, const Numbers &numbers)
{
    const auto now = [&numbers](int number) { return numbers.value(number, number); };
    for (const auto &[entry, edits] : std::exchange(m_edits, {}).asKeyValueRange()) {
        const bool isChild = entry.option.isEmpty() && entry.parent() == parent;
        Edits &moved = m_edits[parent == version ? Entry{now(entry.layer), entry.region, entry.option} : isChild ? Entry{parent, now(entry.region)} : entry];
        moved.last = edits.last ? edits.last : moved.last; // a removed layer or region may have had the same number
        moved.earlier.insert(edits.earlier);
        moved.removed.insert(edits.removed);
        // Undone edits of layers and regions themselves stay with the old number
        (isChild ? m_edits[entry] : moved).takenBack.insert(edits.takenBack);
    }
}

/// Adds edits for layers and regions that were removed here, but still exist on the other computer, so that the later
/// edit wins. learn() resets them.
void EditTimes::findRemoved(int parent, const EditTimes &theirs)
{
    const Notes removed = m_edits.value({parent}).removed;
    for (const auto &[number, birth] : theirs.birthsOf(parent).asKeyValueRange())
        if (const Entry thing = parent == version ? Entry{number} : Entry{parent, number}; removed.contains(birth) && edit(thing).digest.isEmpty())
            m_edits[thing].last = {removed[birth].time, {}, birth};
}

/// Gives layers and regions the same numbers in both settings and their times. Returns Joined::numbers.
QMap<QString, QString> EditTimes::unifyNumbers(Settings &settings, Settings &others, EditTimes &theirs)
{
    QMap<QString, QString> changed;
    const auto giveNumbers = [&](int parent, auto &here, auto &there) {
        const auto [own, other] = commonNumbers(birthsBeside(theirs, parent), theirs.birthsBeside(*this, parent));
        for (const auto &[before, now] : own.asKeyValueRange())
            if (const QString prefix = parent == version ? QString() : namePrefix(parent); before != now)
                changed[prefix + QString::number(before)] = prefix + QString::number(now);
        here.changeIDs(own);
        there.changeIDs(other);
        renumber(parent, own);
        theirs.renumber(parent, other);
        findRemoved(parent, theirs);
        theirs.findRemoved(parent, *this);
        return own;
    };
    settings.curLayer = giveNumbers(version, settings.layersByID, others.layersByID).value(settings.curLayer, settings.curLayer);
    for (auto &[id, layer] : settings.layersByID)
        if (const auto other = others.layersByID.find(id); other != others.layersByID.end())
            giveNumbers(id, layer.regionsByID, other->second.regionsByID);
    return changed;
}

/// Returns an edit by the other computer. If it was undone here, its time is earlier than all others.
EditTimes::Edit EditTimes::unlessUndone(const Entry &entry, const Edit &theirs) const
{
    return theirs.time > edit(entry).time && m_edits.value(entry).takenBack.contains(theirs.time) ? Edit{-1, theirs.digest} : theirs;
}

/// Keeps only the changes that are later than those on this computer. A layer is added or removed as a whole.
void EditTimes::keepLaterChanges(QMultiMap<int, NewSettingsItem> &changes, const EditTimes &theirs) const
{
    QSet<int> comeOrGo;
    for (const NewSettingsItem &row : std::as_const(changes))
        if (row.layer > 0 && row.name == layerIDRow)
            comeOrGo += row.layer;
    changes.removeIf([&](QMultiMap<int, NewSettingsItem>::iterator row) {
        Entry entry = entryOf(*row);
        if (row->name.startsWith(regionRow) && edit(entry).digest == theirs.edit(entry).digest)
            entry = {row->layer, -1, regionOrderRow};
        const bool isWhole = comeOrGo.contains(row->layer);
        const Edit own = isWhole ? lastIn(row->layer) : theirs.unlessUndone(entry, edit(entry));
        const Edit other = isWhole ? theirs.lastIn(row->layer) : unlessUndone(entry, theirs.edit(entry));
        return row->layer < 0 || other <= own || (!isWhole && other.digest == own.digest);
    });
}

/// Adopts the times of values that were taken over from the other computer.
void EditTimes::learn(const EditTimes &theirs, const Values &present)
{
    for (const auto &[entry, others] : theirs.m_edits.asKeyValueRange()) {
        Edits own = m_edits.value(entry);
        const Edit last = own.last.value_or(Edit()), other = others.last.value_or(Edit());
        const bool hasCome = other.birth && last.digest.isEmpty() && present.contains(entry);
        // An undo may have restored a value that was never noted here
        const bool isLater = !own.last || unlessUndone(entry, other) > theirs.unlessUndone(entry, last);
        if (others.last && (hasCome || ((other.digest == present.value(entry) || isOfAbsentPlugin(entry)) && isLater))) {
            own.last = other;
            own.earlier.clear(); // an undo to a value before this one counts as a new edit
        }
        own.takenBack.insert(others.takenBack);
        for (const auto &[birth, edit] : others.removed.asKeyValueRange())
            own.removed[birth] = std::max(own.removed[birth], edit);
        m_edits[entry] = own;
    }
    for (Edits &edits : m_edits)
        if (edits.last && edits.last->birth && edits.last->digest.isEmpty())
            edits.last.reset(); // added by findRemoved()
}

EditTimes::Joined EditTimes::join(Settings &settings, Settings others, EditTimes theirs)
{
    Joined joined;
    joined.numbers = unifyNumbers(settings, others, theirs);
    joined.changes = changedRows(settings, others);
    keepLaterChanges(joined.changes, theirs);
    Settings change;
    change.fromSettingsItems(joined.changes, {}, false, true);
    settings.update(&change, true);
    const Values values = valuesOf(settings);
    learn(theirs, values);
    update(values, {}, 0, true); // values that neither side had, such as the order of all regions
    return joined;
}

EditTimes EditTimes::ofNewVersion(const Settings &settings, qint64 birth)
{
    const Values values = valuesOf(settings);
    EditTimes edits, times;
    for (const Entry &entry : values.keys())
        edits.m_edits[entry].last = Edit{birth};
    times.update(values, edits, birth, true);
    times.m_edits[{version}].last = Edit{birth};
    return times;
}

qint64 EditTimes::birth() const { return edit({version}).time; }

/// Returns the last edit of the entry. If there is none, its time is the birth of the layer.
EditTimes::Edit EditTimes::edit(const Entry &entry) const
{
    const auto edits = m_edits.find(entry);
    return edits != m_edits.end() && edits->last ? *edits->last : Edit{m_edits.value({entry.layer}).last.value_or(Edit()).birth};
}

EditTimes::Edit EditTimes::lastIn(int layer) const
{
    Edit last;
    for (const auto &[entry, edits] : m_edits.asKeyValueRange())
        // The position also changes when other layers are added or removed
        if (entry.layer == layer && edits.last && entry.option != layerPositionRow)
            last = std::max(last, *edits.last);
    return last;
}
