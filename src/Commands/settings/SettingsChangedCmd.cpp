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

/// Returns the settings of all versions that still exist.
QList<AssetPtr<SettingsAsset>> SettingsChangedCmd::settingsAssets() const
{
    QList<AssetPtr<SettingsAsset>> found;
    for (const DbID &id : m_versions)
        if (const AssetPtr<SettingsAsset> settings = VersionAllocator::instance()->liveSettings(id); settings && settings->valid())
            found.append(settings);
    return found;
}

/// Merges this edit into the last step if that changes the same controls and versions, so that one undo reverts both.
bool SettingsChangedCmd::foldIntoLastStep(const QList<AssetPtr<SettingsAsset>> &edited) const
{
    const Commander &stack = *Commander::the();
    const auto *last = dynamic_cast<const SettingsChangedCmd *>(stack.mergeCandidate());
    if (!last || stack.canRedo() || last->m_versions != m_versions || edited.isEmpty())
        return false;
    // Lock all histories first: a writer may close the last step in one of them, and then no history may merge the
    // edit.
    std::vector<std::unique_lock<BMutex>> locks;
    for (const AssetPtr<SettingsAsset> &settings : edited)
        locks.emplace_back(*settings->dataLock());
    const auto fits = [&](const AssetPtr<SettingsAsset> &settings) {
        return last->m_steps.value(settings->dbId()).record == settings->currentHistoryRecord() && settings->canMerge(m_change);
    };
    if (!std::ranges::all_of(edited, fits))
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
            Step &step = m_steps[settings->dbId()];
            step = {settings->makeNewSettingsHistoryRecord(m_change, text()), settings->historyRevision(), settings->pruneHistory(), {}};
            settings->addHistory(step.record);
        }
        Settings change = m_change;
        change.adjustsCrop = false; // the crop tool already shows its crop; only undo and redo have to update the view
        settings->changeSettings(&change);
    }
}

/// Returns the change that makes or undoes the step in the present photo, which a sidecar may have changed since.
static Settings presentChange(const SettingsHistoryRecord &made, bool forward, SettingsAsset &settings)
{
    QList<QMultiMap<int, NewSettingsItem>> since;
    for (const HistoryRecordPtr &step : settings.history().first(settings.historyIndex() + 1))
        if (step->revision > made.revision)
            since += step->rows();
    Settings change = replayed(made.rows(), forward, *settings.settings(), since);
    change.adjustsCrop = made.undo()->adjustsCrop;
    return change;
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
        const auto step = m_steps.find(settings->dbId());
        if (step == m_steps.end())
            continue;
        if (settings->historyRevision() == step->before && !step->own.isEmpty()) {
            step->cutOff = settings->pruneHistory();
            settings->restoreHistory(std::exchange(step->own, {}));
        }
        const HistoryRecordPtr next = settings->historyAt(settings->historyIndex() + 1);
        if (next && next->revision == step->record->revision) {
            settings->redo();
            continue;
        }
        // Something else has changed the photo since: so its own history gets a new step.
        const qint64 before = settings->historyRevision();
        *step = {settings->edit(presentChange(*step->record, true, *settings), text()), before, {}, {}};
    }
    return true;
}

bool SettingsChangedCmd::undo()
{
    for (const AssetPtr<SettingsAsset> &settings : settingsAssets()) {
        const auto step = m_steps.find(settings->dbId());
        if (step == m_steps.end())
            continue; // the version couldn't be edited
        if (settings->historyRevision() != step->record->revision) { // keep what was changed since by something else
            settings->edit(presentChange(*step->record, false, *settings), BUndoStack::tr("Undo: ") + text(), true);
            continue;
        }
        settings->undo();
        if (const Records cutOff = std::exchange(step->cutOff, {}); !cutOff.isEmpty()) {
            step->own = settings->pruneHistory();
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
