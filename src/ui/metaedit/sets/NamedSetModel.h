#pragma once

#include "metadata/sets/NamedSets.h"
#include "ui/widgets/ItemTreeModel.h"

/// A set, or an entry of a set.
struct NamedSetItem
{
    QString key() const { return path.isEmpty() ? QString::number(set) : path; }

    NamedSetItem *parent = nullptr;
    int row = 0;
    std::vector<std::unique_ptr<NamedSetItem>> children;
    int set = 0;
    QString path; ///< empty for a set
    QString name;
    QKeySequence shortcut;
};

/// The model of sets and their entries. Edits by the user are undo steps. Subclasses define the texts that are shown.
class NamedSetModel : public ItemTreeModel<NamedSetItem>
{
    Q_OBJECT
public:
    enum Step { AddSets, AddEntries, MoveSets, RenameSet, SetShortcut, Remove };

    QModelIndex indexOfSet(int id) const;

    /// Adds a set, and emits setAdded().
    void addSet();
    /// Removes sets and entries.
    void removeSets(const QModelIndexList &selected);
    void addEntries(int set, const QStringList &paths, int row = -1);
    void setHotkey(int set, const QKeySequence &key);

    QVariant data(const QModelIndex &index, int role) const override;
    bool setData(const QModelIndex &index, const QVariant &value, int role) override;
    Qt::ItemFlags flags(const QModelIndex &index) const override;
    QStringList mimeTypes() const override { return {m_entryType, m_setType}; }
    QMimeData *mimeData(const QModelIndexList &indexes) const override;
    bool dropMimeData(const QMimeData *data, Qt::DropAction action, int row, int column, const QModelIndex &parent) override;
    Qt::DropActions supportedDropActions() const override { return Qt::CopyAction | Qt::MoveAction; }

    /// Reads dragged entries: a path in each line.
    static QStringList pathsIn(const QByteArray &dragged) { return QString::fromUtf8(dragged).split(u'\n', Qt::SkipEmptyParts); }

signals:
    /// Emitted so that the user can name the new set.
    void setAdded(const QModelIndex &set);

protected:
    /// `entryType`, `setType`: the MIME types of dragged entries and sets.
    NamedSetModel(NamedSets &sets, const QString &entryType, const QString &setType, QObject *parent);

    virtual QString stepText(Step step, qsizetype count) const = 0;
    /// By default, the last name in the path.
    virtual QString entryName(const QString &path) const { return path.section(u';', -1); }
    virtual QKeySequence entryShortcut(const QString &) const { return {}; }
    /// Updates all rows. Subclasses call it in their constructor, and when names or shortcuts of entries have changed.
    void refresh();

    NamedSets &m_sets;

private:
    bool push(Step step, qsizetype count, std::function<bool(NamedSets::List &)> change);
    void moveSets(const QList<int> &ids, int row);
    void copySets(const QList<int> &ids, int row);

    const QString m_entryType, m_setType;
};
