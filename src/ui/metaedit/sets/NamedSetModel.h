#pragma once

#include "metadata/sets/NamedSets.h"
#include "ui/widgets/ItemTreeModel.h"

/// A set, or an entry of one.
struct NamedSetItem
{
    QString key() const { return path.isEmpty() ? QString::number(set) : path; }

    NamedSetItem *parent = nullptr;
    int row = 0;
    std::vector<std::unique_ptr<NamedSetItem>> children;
    int set = 0;
    QString path; ///< of an entry
    QString name;
    QKeySequence shortcut;
};

/// Sets with what is in them, as a tree in which the user arranges them. What he does there are steps of the undo stack. Heirs say how
/// things are called.
class NamedSetModel : public ItemTreeModel<NamedSetItem>
{
    Q_OBJECT
public:
    enum Step { AddSets, AddEntries, MoveSets, RenameSet, SetShortcut, Remove };

    QModelIndex indexOfSet(int id) const;

    /// Emits setAdded().
    void addSet();
    /// Sets and entries.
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

    /// Entries on their way by drag and drop: a path a line.
    static QStringList pathsIn(const QByteArray &dragged) { return QString::fromUtf8(dragged).split(u'\n', Qt::SkipEmptyParts); }

signals:
    /// For the user to name it.
    void setAdded(const QModelIndex &set);

protected:
    /// The types are those under which sets and their entries are dragged.
    NamedSetModel(NamedSets &sets, const QString &entryType, const QString &setType, QObject *parent);

    virtual QString stepText(Step step, qsizetype count) const = 0;
    /// By the last name of the path.
    virtual QString entryName(const QString &path) const { return path.section(u';', -1); }
    virtual QKeySequence entryShortcut(const QString &) const { return {}; }
    /// Shows everything as it is now; heirs call it once they are made, and when names or shortcuts of entries have changed.
    void refresh();

    NamedSets &m_sets;

private:
    bool push(Step step, qsizetype count, std::function<bool(NamedSets::List &)> change);
    void moveSets(const QList<int> &ids, int row);
    void copySets(const QList<int> &ids, int row);

    const QString m_entryType, m_setType;
};
