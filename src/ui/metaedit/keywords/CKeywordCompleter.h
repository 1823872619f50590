#pragma once

#include "catalog/jobs/CatalogChores.h"

#include <QCompleter>
#include <QStringListModel>

class CKeywordsController;
class QTextEdit;

/// Offers keywords as the user types them, each after a ",": his own, and those that photos have or that stand in the catalogs' trees.
/// Any of their words may be typed.
class CKeywordCompleter : public QCompleter
{
    Q_OBJECT
public:
    CKeywordCompleter(CKeywordsController &keywords, QTextEdit *edit);

    /// As one types them, such as "Places; Paris": first those whose own name begins so.
    QStringList matches(const QString &typed);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    struct Candidate
    {
        QString text;
        qsizetype name; ///< where the last one begins
    };
    void readCatalogs();
    void collect();
    void offer();
    void accept(const QString &keyword);

    CKeywordsController &m_keywords;
    QTextEdit *const m_edit;
    QAbstractItemView *m_list = nullptr; ///< what is offered, while it shows
    QStringListModel m_offered;
    QStringList m_inCatalogs;
    std::vector<Candidate> m_all; ///< empty until they are needed
    CatalogChores m_chores;
};
