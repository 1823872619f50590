#include "tasks/scheduler/GuiMangler.h"

#include "tasks/scheduler/TMMangler.h"
#include "tasks/scheduler/WakeUpEvent.h"

#include <QCoreApplication>

GuiMangler::GuiMangler() : m_resource(1, this, QStringLiteral("gui")) {}

void GuiMangler::aboutToDispatch(TMResource *)
{
    if (!m_posted.exchange(true))
        QCoreApplication::postEvent(this, new WakeUpEvent(QEvent::User));
}

bool GuiMangler::event(QEvent *event)
{
    if (event->type() != QEvent::User)
        return QObject::event(event);
    m_posted = false;
    TMMangler::instance()->processTasks(&m_resource, s_runTime);
    return true;
}
