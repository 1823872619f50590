#pragma once

#include "metadata/keywords/CKeywordsController.h"

#include <QPointer>

class CKeywordManagerWidget;
class CKeywordModel;
class CKeywordSetModel;

/// The user's keywords for all windows: the tree, the sets, what shows them, and their keys.
class CKeywordManager : public QObject
{
    Q_OBJECT
public:
    /// It lives as long as the desk.
    static CKeywordManager &instance();

    CKeywordsController &keywords() { return m_keywords; }
    CKeywordModel *keywordModel() const { return m_keywordModel; }
    CKeywordSetModel *setModel() const { return m_setModel; }
    /// The window in which the user arranges them.
    void showView();

    /// Gives the photos that the user means these keywords, such as "Places;Paris,Sea"; those with a "-" before them go.
    static void applyKeywords(const QString &keywords);

signals:
    /// By its key.
    void setChosen(int id);

private:
    explicit CKeywordManager(QObject *parent);

    CKeywordsController m_keywords;
    CKeywordModel *m_keywordModel;
    CKeywordSetModel *m_setModel;
    QPointer<CKeywordManagerWidget> m_view;
};
