// Cameras that are attached to the computer.
#include "core/settings/Globals.h"
#include "ui/window/CEHandler.h"

#include <QCoreApplication>

void Globals::cameraProgress(int value)
{
    // Qt's event queue takes ownership of the event and deletes it after delivery, which happens
    // later, in the handler's thread.
    if (ceHandler)
        QCoreApplication::postEvent(ceHandler, new CameraEvent(value));
}

int Globals::addCamera()
{
    cameraProgress(-1);
    return cameraCount--;
}

int Globals::dropCamera()
{
    cameraProgress(-1);
    return ++cameraCount;
}
