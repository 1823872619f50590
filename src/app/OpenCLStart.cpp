#include "app/OpenCLStart.h"

#include "CLManager/CLManager.h"
#include "CLManager/CLSettings.h"
#include "core/application/GuiThread.h"
#include "core/application/UserPrompt.h"
#include "core/settings/Globals.h"

#include <QCoreApplication>
#include <QDebug>
#include <QThreadPool>

/// Called when the device has failed. The processor repeats the device's unfinished work.
static void endOpenCL()
{
    if (!globals)
        return;
    globals->settings.setValue(CLSettings::enabled, false);
    UserPrompt::instance().warn(QObject::tr("OpenCL Failure"), QObject::tr("A problem has occurred with your OpenCL device.  OpenCL has been disabled.  "
                                                                      "The program will now restart."));
    if (!globals->isToldToEnd)
        globals->restartZoltri();
}

void startOpenCL()
{
    static const QString startingKey = QStringLiteral("Preferences/OpenCL/Starting");
    SettingsStore &store = globals->settings;
    if (!store.value(CLSettings::enabled).toBool())
        return;
    if (globals->lastRunCrashed && store.contains(startingKey)) {
        qWarning("OpenCL is switched off: the last run ended as the device was started");
        store.remove(startingKey);
        store.setValue(CLSettings::enabled, false);
        return;
    }
    store.setValue(startingKey, true);
    store.sync();
    CLManager::tellOfFailure = [] { onGuiThread(QCoreApplication::instance(), endOpenCL); };
    // The levels for the user's choices. The manager has finer ones, of which 1 to 3 are the same.
    constexpr int levels[] = {0, 3, 4, 5};
    const int level = std::clamp(store.value(CLSettings::utilization, 0).toInt(), 0, 3);
    const CLManager::Choice choice{store.value(CLSettings::platform).toString(), store.value(CLSettings::device).toString(), levels[level]};
    QThreadPool::globalInstance()->start([choice] {
        const QString missing = CLManager::start(choice);
        onGuiThread(QCoreApplication::instance(), [=] {
            if (globals)
                globals->settings.remove(startingKey);
            if (!missing.isEmpty())
                UserPrompt::instance().warn(QObject::tr("OpenCL Initialization Failed"), missing);
        });
    });
}
