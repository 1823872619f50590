#include "tasks/requestors/GuiRequestor.h"

#include "core/application/Sole.h"
#include "tasks/assets/Asset.h"
#include "tasks/requestors/BackgroundRequestor.h"

static constinit Sole<GuiRequestor> s_guiRequestor;
static constinit Sole<BackgroundRequestor> s_backgroundRequestor;

GuiRequestor *GuiRequestor::instance() { return s_guiRequestor.get(); }
void GuiRequestor::destroy() { s_guiRequestor.destroy(); }

BackgroundRequestor *BackgroundRequestor::instance() { return s_backgroundRequestor.get(); }
void BackgroundRequestor::destroy() { s_backgroundRequestor.destroy(); }

int GuiRequestor::blockGui(const BaseAssetPtr &asset, AutoUser &user, BMutexLocker *locker)
{
    return asset ? asset->waitAtGuiPriority(user, locker) : 0;
}
