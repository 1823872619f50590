#pragma once

#include "ui/metaedit/sets/SetManagerWindow.h"

class CKeyword;
class CKeywordManager;

/// The window in which the user arranges his keywords, and puts together sets of them by dragging.
class CKeywordManagerWidget : public SetManagerWindow
{
    Q_OBJECT
public:
    CKeywordManagerWidget(CKeywordManager &manager, QWidget *parent);

    void exportKeywords();

private:
    /// With those below it, as far as the user had opened them.
    void expandKeyword(const CKeyword &keyword);
    void expandKeywords();

    CKeywordManager &m_manager;
    QTreeView *const m_keywords;
};
