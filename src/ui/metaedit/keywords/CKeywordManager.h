#pragma once

#include "metadata/keywords/CKeywordsController.h"

#include <QPointer>

class CKeywordManagerWidget;
class CKeywordModel;
class CKeywordSetModel;

/// The user's keywords, which all windows share: the tree, the sets, the models for their views, and their shortcuts.
class CKeywordManager : public QObject
{
    Q_OBJECT
public:
    /// Exists as long as the desk.
    static CKeywordManager &instance();

    CKeywordsController &keywords() { return m_keywords; }
    CKeywordModel *keywordModel() const { return m_keywordModel; }
    CKeywordSetModel *setModel() const { return m_setModel; }
    /// Shows the window in which the user arranges the keywords.
    void showView();

    /// Adds keywords, such as "Places;Paris,Sea", to the photos in Desk::targets(). Those with a "-" are removed.
    static void applyKeywords(const QString &keywords);

signals:
    /// Emitted when the user presses the shortcut of a set.
    void setChosen(int id);

private:
    explicit CKeywordManager(QObject *parent);

    CKeywordsController m_keywords;
    CKeywordModel *m_keywordModel;
    CKeywordSetModel *m_setModel;
    QPointer<CKeywordManagerWidget> m_view;
};
