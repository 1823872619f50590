#pragma once

#include "catalog/jobs/CatalogChores.h"

#include <QCompleter>
#include <QStringListModel>

class CKeywordsController;
class QTextEdit;

/// Offers keywords while the user types, separated by commas: the user's own ones, and those of photos and in the
/// catalogs' metadata trees. The user can type the beginning of any word of a keyword.
class CKeywordCompleter : public QCompleter
{
    Q_OBJECT
public:
    CKeywordCompleter(CKeywordsController &keywords, QTextEdit *edit);

    /// Returns keywords in typed form, such as "Places; Paris". First those whose name or path begins with `typed`.
    QStringList matches(const QString &typed);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    struct Candidate
    {
        QString text;
        qsizetype name; ///< where the name of the last level begins
    };
    void readCatalogs();
    void collect();
    void offer();
    void accept(const QString &keyword);

    CKeywordsController &m_keywords;
    QTextEdit *const m_edit;
    QAbstractItemView *m_list = nullptr; ///< the popup with the offered keywords
    QStringListModel m_offered;
    QStringList m_inCatalogs;
    std::vector<Candidate> m_all; ///< empty until it is needed
    CatalogChores m_chores;
};
