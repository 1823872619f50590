#include "Commands/settings/SettingsChangedCmd.h"

#include "Asset/version/VersionAllocator.h"
#include "Commands/Commander.h"
#include "settings/store/SettingsAsset.h"

SettingsChangedCmd::SettingsChangedCmd(const QList<DbID> &versions, const Settings &change, const QString &text)
    : BCommand(text), m_versions(versions), m_change(change)
{
}

SettingsChangedCmd::SettingsChangedCmd(const DbID &version, std::function<Settings()> change, const QString &text)
    : BCommand(text), m_versions{version}, m_findChange(std::move(change)), m_change(false)
{
}

SettingsChangedCmd::~SettingsChangedCmd() = default;

/// Without those of versions that are gone.
QList<AssetPtr<SettingsAsset>> SettingsChangedCmd::settingsAssets() const
{
    QList<AssetPtr<SettingsAsset>> found;
    for (const DbID &id : m_versions)
        if (const AssetPtr<SettingsAsset> settings = VersionAllocator::instance()->liveSettings(id); settings && settings->valid())
            found.append(settings);
    return found;
}

/// Only if nothing but an edit of the same versions lies before this one, so that one undo takes back both.
bool SettingsChangedCmd::foldIntoLastStep(const QList<AssetPtr<SettingsAsset>> &edited) const
{
    const Commander &stack = *Commander::the();
    const auto *last = dynamic_cast<const SettingsChangedCmd *>(stack.mergeCandidate());
    if (!last || stack.canRedo() || last->m_versions != m_versions || edited.isEmpty())
        return false;
    // A writer that closed one of the histories in between would leave the others folded.
    std::vector<std::unique_lock<BMutex>> locks;
    for (const AssetPtr<SettingsAsset> &settings : edited)
        locks.emplace_back(*settings->dataLock());
    if (!std::ranges::all_of(edited, [this](const AssetPtr<SettingsAsset> &settings) { return settings->canMerge(m_change); }))
        return false;
    for (const AssetPtr<SettingsAsset> &settings : edited)
        settings->merge(m_change, text());
    return true;
}

void SettingsChangedCmd::edit()
{
    const QList<AssetPtr<SettingsAsset>> edited = settingsAssets();
    m_folded = foldIntoLastStep(edited);
    for (const AssetPtr<SettingsAsset> &settings : edited) {
        if (!m_folded) {
            const auto record = settings->makeNewSettingsHistoryRecord(m_change, text());
            if (const Records cutOff = settings->pruneHistory(); !cutOff.isEmpty())
                m_cutOff[settings->dbId()] = cutOff;
            settings->addHistory(record);
        }
        Settings change = m_change;
        change.adjustsCrop = false; // whoever edits the crop shows it already; undo and redo have to tell
        settings->changeSettings(&change);
    }
}

bool SettingsChangedCmd::redo()
{
    if (m_findChange) {
        m_change = std::exchange(m_findChange, nullptr)();
        if (m_change.layersByID.empty())
            return false;
    }
    if (!std::exchange(m_done, true)) {
        edit();
        return true;
    }
    for (const AssetPtr<SettingsAsset> &settings : settingsAssets()) {
        if (const Records own = m_own.take(settings->dbId()); !own.isEmpty()) {
            m_cutOff[settings->dbId()] = settings->pruneHistory();
            settings->restoreHistory(own);
        }
        settings->redo();
    }
    return true;
}

bool SettingsChangedCmd::undo()
{
    for (const AssetPtr<SettingsAsset> &settings : settingsAssets()) {
        settings->undo();
        if (const Records cutOff = m_cutOff.take(settings->dbId()); !cutOff.isEmpty()) {
            m_own[settings->dbId()] = settings->pruneHistory();
            settings->restoreHistory(cutOff);
        }
    }
    return true;
}

bool SettingsChangedCmd::mergeWith(const BUndoCommand *other)
{
    const auto *edit = dynamic_cast<const SettingsChangedCmd *>(other);
    if (!edit || !edit->m_folded)
        return false;
    setText(edit->text());
    return true;
}
