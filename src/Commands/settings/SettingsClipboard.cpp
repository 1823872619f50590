// Copying and pasting settings.
#include "Asset/version/VersionAllocator.h"
#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/Edits.h"
#include "Commands/settings/SharedEditCommand.h"
#include "Commands/settings/ToolPhoto.h"
#include "images/view/LoadedPhoto.h"
#include "settings/files/CopiedSettings.h"
#include "settings/model/ChosenSettings.h"
#include "settings/store/SettingsAsset.h"

void Commander::copySettings()
{
    copySettings([](const Settings &now) {
        Settings copied = copyChosen(now, [](const OptionDefinition &option) {
            return !(option.flags & OptionIsMetadata) && option.name != QLatin1String(Options::autorotate.name);
        });
        for (const auto &[id, layer] : now.layersByID)
            if (id != SettingsLayer::mainID)
                copied.addLayer(layer);
        return copied;
    });
}

/// If the photo isn't loaded yet or is still being edited, copies its settings on a worker when the line of steps is
/// done. Later pastes get that copy, too.
bool Commander::copySettings(const std::function<Settings(const Settings &)> &choose)
{
    const auto copyFrom = [choose](ToolPhoto photo) {
        const std::shared_ptr<const Settings> now = photo.version()->settingsAsset()->settings();
        if (!now->mainLayer())
            return Settings();
        Settings copied = choose(*now);
        photo.generalize(copied);
        return copied;
    };
    const DbID photo = ChosenPhoto::id();
    if (!photo.isValid())
        return false;
    if (const AssetPtr<VersionAsset> hot = hotness(); hot && hot->dbId() == photo && !isBusy())
        return CopiedSettings::put(copyFrom(ToolPhoto(hot)));
    const auto copied = std::make_shared<Settings>();
    m_copied = copied;
    read([photo, copied, copyFrom] {
        AutoUser user;
        const AssetPtr<VersionAsset> version{VersionAllocator::instance()->findAsset(photo)};
        if (version && version->waitBlock(user) == 0 && version->settingsAsset()->waitBlock(user) == 0)
            *copied = copyFrom(ToolPhoto(photo));
    }, [this, copied] {
        if (m_copied != copied)
            return; // something else has been copied since
        m_copied.reset();
        CopiedSettings::put(*copied);
    });
    return true;
}

std::unique_ptr<Settings> Commander::copySettingsFromClipboard() const { return CopiedSettings::get(); }

bool Commander::clipboardContainsSettings() const { return copySettingsFromClipboard() != nullptr; }

void Commander::pasteSettings(bool hot)
{
    const std::shared_ptr<const Settings> settings = m_copied ? m_copied : copySettingsFromClipboard();
    const QList<DbID> targets = hot ? m_selection.activeDbIDs() : m_selection.visibleDbIDs();
    if (!settings || targets.isEmpty())
        return;
    pushAndTell(new SharedEditCommand(tr("Paste Image Settings"), targets, settings));
}
