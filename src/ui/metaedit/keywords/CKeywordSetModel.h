#pragma once

#include "metadata/keywords/CKeywordsController.h"
#include "ui/metaedit/sets/NamedSetModel.h"

/// The model of the keyword sets, with the shortcuts of sets and keywords.
class CKeywordSetModel : public NamedSetModel
{
    Q_OBJECT
public:
    CKeywordSetModel(CKeywordsController &keywords, QObject *parent);

    int columnCount(const QModelIndex & = {}) const override { return 2; }
    QVariant headerData(int section, Qt::Orientation orientation, int role) const override;
    bool setData(const QModelIndex &index, const QVariant &value, int role = Qt::EditRole) override;

protected:
    QString stepText(Step step, qsizetype count) const override;
    QKeySequence entryShortcut(const QString &path) const override { return m_shortcuts.value(path); }

private:
    void followKeywords();
    void findShortcuts(const CKeyword &keyword);

    const CKeywordsController &m_keywords;
    QHash<QString, QKeySequence> m_shortcuts; ///< of keywords, by path
};
