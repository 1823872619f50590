#include "tasks/requestors/GuiRequestor.h"

#include "tasks/Sole.h"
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
    if (!asset)
        return 0;
    // One for each wait: it must neither undo nor repeat what this requestor has registered itself
    TMRequestor wait;
    wait.setBasePriority(Priority::GuiWaits);
    wait.addTask(asset.get(), 0);
    const int error = asset->waitBlockPrivate(user, locker);
    wait.removeTask(asset.get());
    return error;
}
