#pragma once

#include "ui/metaedit/sets/SetManagerWindow.h"

class CKeywordManager;

/// The window in which the user arranges his keywords, and puts together sets of them by dragging.
class CKeywordManagerWidget : public SetManagerWindow
{
    Q_OBJECT
public:
    CKeywordManagerWidget(CKeywordManager &manager, QWidget *parent);

    void exportKeywords();

private:
    void restoreExpanded();

    CKeywordManager &m_manager;
    QTreeView *const m_keywords;
};
