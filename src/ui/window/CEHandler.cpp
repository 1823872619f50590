#include "ui/window/CEHandler.h"

#include "core/settings/Globals.h"
#include "tasks/requestors/AssetHub.h"
#include "ui/start/BSplashScreen.h"
#include "ui/window/ZoltriMainWindow.h"

#include <QCoreApplication>
#include <QMenuBar>
#include <QMessageBox>
#include <QProgressBar>
#include <QStatusBar>

void CEHandler::message(const BString &text)
{
    if (globals->splash && !(globals->mainWindow && globals->mainWindow->isVisible()))
        globals->splash->message(text);
}

void CEHandler::diskIsFull(const QString &text)
{
    AssetHub::instance()->ask([&] {
        const QString all = tr("Disk full:") + u'\n' + text + QLatin1String("\n\n")
            + tr("Please free some disk space and click \"OK\"");
        QMessageBox::critical(globals->mainWindow, tr("Disk Full"), all);
    });
}

void CEHandler::showCameraProgress(int progress)
{
    if (!m_cameraProgress) {
        m_cameraProgress = new QProgressBar;
        m_cameraProgress->setObjectName(QStringLiteral("CameraProgress"));
        globals->mainWindow->statusBar()->addPermanentWidget(m_cameraProgress);
    }
    m_cameraProgress->setVisible(progress >= 0);
    m_cameraProgress->setValue(std::max(progress, 0));
}

void CEHandler::customEvent(QEvent *event)
{
    ZoltriMainWindow *const window = globals->mainWindow;
    switch (int(event->type())) {
    case RepaintCurves:
        if (auto *curves = window->findChild<QWidget *>(QStringLiteral("CurvesWidget")))
            curves->repaint();
        break;
    case Camera:
        showCameraProgress(static_cast<CameraEvent *>(event)->progress);
        break;
    case EndProgram:
        qDebug("CEHandler::customEvent() exit");
        QCoreApplication::exit(1);
        break;
    case MakeMenuBar:
        window->menuBar();
        break;
    case DeleteQObject:
        delete static_cast<DeleteQObjectEvent *>(event)->object;
        break;
    default:
        qDebug("Unknown custom event");
    }
}
