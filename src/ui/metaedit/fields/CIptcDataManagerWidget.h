#pragma once

#include "ui/metaedit/sets/SetManagerWindow.h"

class CIptcDataManager;

/// The window in which the user creates metadata sets, by dragging fields into them.
class CIptcDataManagerWidget : public SetManagerWindow
{
    Q_OBJECT
public:
    CIptcDataManagerWidget(CIptcDataManager &manager, QWidget *parent);
};
