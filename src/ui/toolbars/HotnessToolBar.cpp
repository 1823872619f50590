#include "ui/toolbars/HotnessToolBar.h"

#include "core/settings/Preferences.h"
#include "ui/desk/Desk.h"

HotnessToolBar::HotnessToolBar(QWidget *parent)
    : QToolBar(parent)
    , m_isSmall(Preferences::current()->smallUI)
{
    setMovable(false);
    setIconSize(m_isSmall ? QSize(18, 18) : QSize(24, 24));
    connect(&Desk::instance().photo, &EditedPhoto::changed, this, &HotnessToolBar::photoChanged);
}

void HotnessToolBar::addSpace(int width)
{
    auto *const space = new QWidget(this);
    if (width)
        space->setFixedWidth(width);
    else
        space->setSizePolicy(QSizePolicy::Expanding, QSizePolicy::Preferred);
    addWidget(space);
}
