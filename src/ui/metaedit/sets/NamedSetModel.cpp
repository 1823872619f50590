#include "ui/metaedit/sets/NamedSetModel.h"

#include "Commands/Commander.h"
#include "Commands/sets/NamedSetsCommand.h"
#include "core/props/XmlText.h"
#include "ui/style/PlainToolTip.h"

#include <QMimeData>

using Sets = NamedSets::List;

NamedSetModel::NamedSetModel(NamedSets &sets, const QString &entryType, const QString &setType, QObject *parent)
    : ItemTreeModel(parent, std::make_unique<NamedSetItem>())
    , m_sets(sets)
    , m_entryType(entryType)
    , m_setType(setType)
{
    connect(&sets, &NamedSets::changed, this, &NamedSetModel::refresh);
}

void NamedSetModel::refresh()
{
    Items wanted;
    for (const NamedSet &set : m_sets.list()) {
        auto item = std::make_unique<NamedSetItem>();
        item->set = set.id;
        item->name = set.name;
        item->shortcut = set.key;
        for (const QString &path : set.entries) {
            auto entry = std::make_unique<NamedSetItem>();
            entry->set = set.id;
            entry->path = path;
            entry->name = entryName(path);
            entry->shortcut = entryShortcut(path);
            item->children.push_back(std::move(entry));
        }
        wanted.push_back(std::move(item));
    }
    const auto updateItem = [](NamedSetItem &old, NamedSetItem &newer) {
        const bool isOther = old.name != newer.name || old.shortcut != newer.shortcut;
        old.name = newer.name;
        old.shortcut = newer.shortcut;
        return isOther;
    };
    follow(*root(), std::move(wanted), [&](NamedSetItem &old, NamedSetItem &newer) {
        follow(old, std::move(newer.children), updateItem);
        return updateItem(old, newer);
    });
}

QModelIndex NamedSetModel::indexOfSet(int id) const
{
    const auto set = std::ranges::find_if(root()->children, [id](const auto &item) { return item->set == id; });
    return set == root()->children.end() ? QModelIndex() : indexOf(set->get());
}

// --- Edits

bool NamedSetModel::push(Step step, qsizetype count, std::function<bool(Sets &)> change)
{
    return Commander::the()->push(new NamedSetsCommand(m_sets, stepText(step, count), std::move(change)));
}

static Sets::iterator findSet(Sets &sets, int id) { return std::ranges::find(sets, id, &NamedSet::id); }

void NamedSetModel::addSet()
{
    const QList<NamedSet> before = m_sets.list();
    push(AddSets, 1, [](Sets &sets) {
        NamedSet set;
        set.name = NamedSets::freeName(sets, tr("New Set"));
        sets += set;
        return true;
    });
    if (m_sets.list().size() > before.size())
        emit setAdded(indexOfSet(m_sets.list().last().id));
}

void NamedSetModel::removeSets(const QModelIndexList &selected)
{
    QSet<int> gone;
    QHash<int, QSet<QString>> entries;
    for (const QModelIndex &index : selected) {
        const NamedSetItem &chosen = *item(index);
        if (chosen.path.isEmpty())
            gone += chosen.set;
        else
            entries[chosen.set] += chosen.path;
    }
    if (gone.isEmpty() && entries.isEmpty())
        return;
    push(Remove, selected.size(), [=](Sets &sets) {
        sets.removeIf([&](const NamedSet &set) { return gone.contains(set.id); });
        for (NamedSet &set : sets)
            set.entries.removeIf([&](const QString &path) { return entries.value(set.id).contains(path); });
        return true;
    });
}

void NamedSetModel::addEntries(int id, const QStringList &paths, int row)
{
    if (paths.isEmpty())
        return;
    push(AddEntries, paths.size(), [=](Sets &sets) {
        const auto set = findSet(sets, id);
        if (set == sets.end())
            return false;
        // Entries that the set already has are moved.
        const QStringList before = set->entries;
        const qsizetype end = row < 0 ? before.size() : qMin(qsizetype(row), before.size());
        QStringList after;
        for (qsizetype i = 0; i < end; ++i)
            if (!paths.contains(before[i]))
                after += before[i];
        after += paths;
        after += before.mid(end);
        after.removeDuplicates();
        set->entries = after;
        return after != before;
    });
}

void NamedSetModel::setHotkey(int id, const QKeySequence &key)
{
    push(SetShortcut, 1, [=](Sets &sets) {
        const auto set = findSet(sets, id);
        return set != sets.end() && std::exchange(set->key, key) != key;
    });
}

void NamedSetModel::moveSets(const QList<int> &ids, int row)
{
    push(MoveSets, ids.size(), [=](Sets &sets) {
        Sets before = sets, moved;
        for (const int id : ids)
            if (const auto set = findSet(sets, id); set != sets.end())
                moved += *set;
        qsizetype place = row < 0 ? before.size() : qMin(qsizetype(row), before.size());
        place -= std::count_if(before.begin(), before.begin() + place, [&](const NamedSet &set) { return ids.contains(set.id); });
        sets.removeIf([&](const NamedSet &set) { return ids.contains(set.id); });
        for (const NamedSet &set : moved)
            sets.insert(place++, set);
        return !std::ranges::equal(sets, before, {}, &NamedSet::id, &NamedSet::id);
    });
}

/// Copies have no shortcut, as it stays with the original.
void NamedSetModel::copySets(const QList<int> &ids, int row)
{
    push(AddSets, ids.size(), [=](Sets &sets) {
        qsizetype place = row < 0 ? sets.size() : qMin(qsizetype(row), sets.size());
        for (const int id : ids) {
            const auto original = findSet(sets, id);
            if (original == sets.end())
                continue;
            NamedSet copy = *original;
            copy.id = 0;
            copy.key = {};
            copy.name = NamedSets::freeName(sets, copy.name);
            sets.insert(place++, copy);
        }
        return true;
    });
}

// --- Item model

QVariant NamedSetModel::data(const QModelIndex &index, int role) const
{
    if (!index.isValid())
        return {};
    const NamedSetItem &shown = *item(index);
    if (role == Qt::DisplayRole || role == Qt::EditRole)
        return index.column() == 0 ? shown.name : shown.shortcut.toString(QKeySequence::NativeText);
    if (role == Qt::UserRole && index.column() == 1)
        return shown.shortcut;
    if (role == Qt::ToolTipRole && index.column() == 0 && !shown.path.isEmpty())
        return plainToolTip(shown.path.mid(1));
    return {};
}

bool NamedSetModel::setData(const QModelIndex &index, const QVariant &value, int role)
{
    if (!index.isValid() || role != Qt::EditRole || !item(index)->path.isEmpty())
        return false;
    const int id = item(index)->set;
    const QString name = storableInXml(value.toString()).simplified();
    return index.column() == 0 && !name.isEmpty() && name != item(index)->name && push(RenameSet, 1, [=](Sets &sets) {
        const auto set = findSet(sets, id);
        return set != sets.end() && std::exchange(set->name, name) != name;
    });
}

Qt::ItemFlags NamedSetModel::flags(const QModelIndex &index) const
{
    if (!index.isValid())
        return Qt::ItemIsDropEnabled;
    const Qt::ItemFlags common = Qt::ItemIsSelectable | Qt::ItemIsDragEnabled | Qt::ItemIsEnabled;
    return item(index)->path.isEmpty() ? common | Qt::ItemIsEditable | Qt::ItemIsDropEnabled : common;
}

/// Null for a mixture of sets and entries.
QMimeData *NamedSetModel::mimeData(const QModelIndexList &indexes) const
{
    QStringList sets, paths;
    for (const QModelIndex &index : indexes) {
        if (index.column() > 0)
            continue;
        const NamedSetItem &dragged = *item(index);
        (dragged.path.isEmpty() ? sets : paths) += dragged.key();
    }
    if (sets.isEmpty() == paths.isEmpty())
        return nullptr;
    auto *const data = new QMimeData;
    data->setData(sets.isEmpty() ? m_entryType : m_setType, (sets.isEmpty() ? paths : sets).join(u'\n').toUtf8());
    return data;
}

bool NamedSetModel::dropMimeData(const QMimeData *data, Qt::DropAction action, int row, int, const QModelIndex &parent)
{
    if (action != Qt::CopyAction && action != Qt::MoveAction)
        return false;
    if (data->hasFormat(m_entryType) && parent.isValid()) {
        addEntries(item(parent)->set, pathsIn(data->data(m_entryType)), row);
        return true;
    }
    if (!data->hasFormat(m_setType) || parent.isValid())
        return false;
    QList<int> ids;
    for (const QString &id : pathsIn(data->data(m_setType)))
        ids += id.toInt();
    action == Qt::MoveAction ? moveSets(ids, row) : copySets(ids, row);
    return true;
}
