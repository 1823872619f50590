// Settings on their way from one photo to others.
#include "Asset/version/VersionAllocator.h"
#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/ChosenPhoto.h"
#include "Commands/settings/SharedEditCommand.h"
#include "Commands/settings/ToolPhoto.h"
#include "images/view/LoadedPhoto.h"
#include "settings/files/CopiedSettings.h"
#include "settings/model/ChosenSettings.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/scheduler/Priorities.h"

namespace {

/// Copies settings on a worker. Lives as a child of the Commander.
struct CopyChores : QObject, CatalogChores
{
    explicit CopyChores(QObject *parent) : QObject(parent) { setBasePriority(Priority::UserWaits); }
};

}

static std::optional<Settings> copyFrom(ToolPhoto photo)
{
    const std::shared_ptr<const Settings> current = photo.version()->settingsAsset()->settings();
    if (!current->mainLayer())
        return {};
    Settings copied = copyChosen(*current, [](const OptionDefinition &option) {
        return !(option.flags & OptionIsMetadata) && option.name != QLatin1String(Options::autorotate.name);
    });
    for (const auto &[id, layer] : current->layersByID)
        if (id != SettingsLayer::mainID)
            copied.addLayer(layer);
    photo.makeCommon(copied);
    return copied;
}

void Commander::copySettings()
{
    const DbID photo = ChosenPhoto::id();
    const auto put = [](const std::optional<Settings> &copied) {
        if (copied)
            CopiedSettings::put(*copied);
    };
    if (const AssetPtr<VersionAsset> hot = hotness(); hot && hot->dbId() == photo)
        return put(copyFrom(ToolPhoto(hot)));
    if (!photo.isValid())
        return;
    const auto copied = std::make_shared<std::optional<Settings>>();
    static QPointer<CopyChores> s_chores;
    if (!s_chores)
        s_chores = new CopyChores(this);
    s_chores->run([photo, copied] {
        AutoUser user;
        const AssetPtr<VersionAsset> version{VersionAllocator::instance()->findAsset(photo)};
        if (version && version->waitBlock(user) == 0 && version->settingsAsset()->waitBlock(user) == 0)
            *copied = copyFrom(ToolPhoto(photo));
    }, [=] { put(*copied); }, true);
}

std::unique_ptr<Settings> Commander::copySettingsFromClipboard() const { return CopiedSettings::get(); }

bool Commander::clipboardContainsSettings() const { return copySettingsFromClipboard() != nullptr; }

void Commander::pasteSettings(bool hot)
{
    const std::unique_ptr<Settings> settings = copySettingsFromClipboard();
    const QList<DbID> targets = hot ? m_selection.activeDbIDs() : m_selection.visibleDbIDs();
    if (!settings || targets.isEmpty())
        return;
    pushAndTell(new SharedEditCommand(tr("Paste Image Settings"), targets, *settings));
}
