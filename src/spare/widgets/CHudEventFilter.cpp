/*
 * Watches a button's events without consuming them, to toggle a panel or light it up.
 */
#include "spare/widgets/CHudEventFilter.h"

#include "ui/widgets/panels/CHudWidget.h"

#include <QAbstractButton>
#include <QEvent>

CHudEventFilter::CHudEventFilter(CHudWidget *panel)
    : QObject(panel)
    , m_panel(panel)
{
}

bool CHudEventFilter::eventFilter(QObject *watched, QEvent *event)
{
    const auto *const button = qobject_cast<QAbstractButton *>(watched);
    // The filter runs before the button handles the release, so isChecked() is the state before
    // this click: a click that checks the button leaves the panel as it is.
    if (event->type() == QEvent::MouseButtonRelease && button && button->isChecked())
        m_panel->setVisible(!m_panel->isVisible());
    else if (event->type() == QEvent::Enter && m_panel->isVisible())
        m_panel->beginShowNormal();
    return false;
}
