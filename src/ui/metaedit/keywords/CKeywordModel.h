#pragma once

#include "metadata/keywords/CKeywordsController.h"

#include <QAbstractItemModel>

/// The model of the user's keyword tree. Edits are undo steps.
class CKeywordModel : public QAbstractItemModel
{
    Q_OBJECT
public:
    enum Column { Name, Shortcut, Private, Sets, columns };
    /// The MIME type of dragged keywords, which sets accept, too.
    static QString mimeType() { return QStringLiteral("application/zoltri-keyword-list"); }

    CKeywordModel(CKeywordsController &keywords, QObject *parent);

    /// Returns the root for an invalid index.
    CKeyword *keyword(const QModelIndex &index) const;
    QModelIndex createModelIndex(const CKeyword *keyword) const;

    /// Add a keyword beside another one, or below it. Both functions emit keywordAdded().
    void addKeyword(const QModelIndex &beside) { pushAddKeyword(keyword(beside)->parent() ? keyword(beside)->parent() : m_keywords.getRoot()); }
    void addChildKeyword(const QModelIndex &parent) { pushAddKeyword(keyword(parent)); }
    void removeKeywords(const QModelIndexList &chosen);

    QModelIndex index(int row, int column, const QModelIndex &parent = {}) const override;
    using QObject::parent;
    QModelIndex parent(const QModelIndex &index) const override { return createModelIndex(keyword(index)->parent()); }
    int rowCount(const QModelIndex &parent = {}) const override { return parent.column() > 0 ? 0 : keyword(parent)->childCount(); }
    int columnCount(const QModelIndex & = {}) const override { return columns; }
    QVariant data(const QModelIndex &index, int role = Qt::DisplayRole) const override;
    QVariant headerData(int section, Qt::Orientation orientation, int role) const override;
    bool setData(const QModelIndex &index, const QVariant &value, int role = Qt::EditRole) override;
    Qt::ItemFlags flags(const QModelIndex &index) const override;
    QStringList mimeTypes() const override { return {mimeType()}; }
    QMimeData *mimeData(const QModelIndexList &indexes) const override;
    bool dropMimeData(const QMimeData *data, Qt::DropAction action, int row, int column, const QModelIndex &parent) override;
    Qt::DropActions supportedDropActions() const override { return Qt::CopyAction | Qt::MoveAction; }

signals:
    /// Emitted so that the user can name the new keyword.
    void keywordAdded(const QModelIndex &keyword);

private:
    void pushAddKeyword(CKeyword *parent);
    bool setKeywordName(CKeyword *keyword, const QString &typed);
    bool setKeywordPrivate(CKeyword *keyword, bool isPrivate);
    bool setKeywordHotkey(CKeyword *keyword, const QKeySequence &key);
    void countSets();

    CKeywordsController &m_keywords;
    QHash<QString, int> m_setCounts; ///< how many sets have a keyword, by its path
};
