#include "ui/developer/DeveloperWidget.h"

#include "core/settings/Preferences.h"
#include "ui/developer/CameraProfilingWidget.h"
#include "ui/developer/DevelStats.h"
#include "ui/widgets/panels/CFloatingTool.h"

#include <QAction>
#include <QCoreApplication>
#include <QTabWidget>
#include <QToolBar>

void DeveloperWidget::addTo(QToolBar *bar)
{
    if (!Preferences::current()->profilerMode)
        return;
    QAction *const action = bar->addAction(QStringLiteral("Developer"));
    QObject::connect(action, &QAction::triggered, bar, [=, tool = static_cast<CFloatingTool *>(nullptr)]() mutable {
        if (!tool) {
            tool = new CFloatingTool(QCoreApplication::translate("DeveloperWidget", "Developer"), QStringLiteral("developer.tool"), bar->window());
            auto *const tabs = new QTabWidget;
            tabs->addTab(new DevelStats(tabs), QStringLiteral("RAW Stats"));
            tabs->addTab(new CameraProfilingWidget(tabs), QStringLiteral("Camera Profiling"));
            tool->setWidget(tabs);
            tool->setFloatingTarget(bar->widgetForAction(action));
        }
        tool->show();
    });
}
