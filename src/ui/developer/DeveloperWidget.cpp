#include "ui/developer/DeveloperWidget.h"

#include "core/settings/Preferences.h"
#include "ui/desk/Desk.h"
#include "ui/developer/AutoCorrectionDialog.h"
#include "ui/developer/CameraProfilingWidget.h"
#include "ui/developer/DevelStats.h"
#include "ui/widgets/panels/CFloatingTool.h"

#include <QAction>
#include <QCoreApplication>
#include <QMenu>
#include <QMenuBar>
#include <QTabWidget>
#include <QToolBar>

static void addMenu(QMenuBar *menus)
{
    QMenu *const menu = menus->addMenu(QStringLiteral("Developer"));
    QAction *const correction = menu->addAction(QStringLiteral("Auto Correction Advanced..."), menu, [=] { (new AutoCorrectionDialog(menus->window()))->open(); });
    QObject::connect(menu, &QMenu::aboutToShow, correction, [=] { correction->setEnabled(Desk::instance().photo.layer()); });
}

void DeveloperWidget::addTo(QToolBar *bar, QMenuBar *menus)
{
    if (!Preferences::current()->profilerMode)
        return;
    addMenu(menus);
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
        tool->raise(); // it may be open behind the window
    });
}
