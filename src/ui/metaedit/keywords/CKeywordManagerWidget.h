#pragma once

#include "ui/metaedit/sets/SetManagerWindow.h"

class CKeyword;
class CKeywordManager;

/// The window in which the user arranges keywords, and creates sets of them by dragging.
class CKeywordManagerWidget : public SetManagerWindow
{
    Q_OBJECT
public:
    CKeywordManagerWidget(CKeywordManager &manager, QWidget *parent);

    void exportKeywords();

private:
    /// Expands the keyword and those below it as the user had left them.
    void expandKeyword(const CKeyword &keyword);
    void expandKeywords();

    CKeywordManager &m_manager;
    QTreeView *const m_keywords;
};
