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

/// The settings of all versions that are still there.
QList<AssetPtr<SettingsAsset>> SettingsChangedCmd::settingsAssets() const
{
    QList<AssetPtr<SettingsAsset>> found;
    for (const DbID &id : m_versions)
        if (const AssetPtr<SettingsAsset> settings = VersionAllocator::instance()->liveSettings(id); settings && settings->valid())
            found.append(settings);
    return found;
}

/// Makes this edit a part of the last step, so that one undo takes back both. Only if that is an edit of the same controls and versions.
bool SettingsChangedCmd::foldIntoLastStep(const QList<AssetPtr<SettingsAsset>> &edited) const
{
    const Commander &stack = *Commander::the();
    const auto *last = dynamic_cast<const SettingsChangedCmd *>(stack.mergeCandidate());
    if (!last || stack.canRedo() || last->m_versions != m_versions || edited.isEmpty())
        return false;
    // Lock all histories first: a writer may close the last step of one, and then the edit must be folded into none.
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
        change.adjustsCrop = false; // whoever edits the crop shows it already; undo and redo have to tell
        settings->changeSettings(&change);
    }
}

static void renumber(Settings &change, int from, int to)
{
    if (auto layer = change.layersByID.extract(from)) {
        layer.key() = layer.mapped().id = to;
        layer.mapped().position = -1; // where it stands now, or last
        change.layersByID.insert(std::move(layer));
    }
    std::ranges::replace(change.delLayers, from, to);
    if (change.curLayer == from)
        change.curLayer = to;
}

/// For the layers as they are numbered now: since the step was made, a sidecar may have brought others with their numbers.
static Settings withPresentLayers(Settings change, const SettingsHistoryRecord &made, SettingsAsset &settings)
{
    for (const HistoryRecordPtr &step : settings.history().first(settings.historyIndex() + 1))
        for (const NewSettingsItem &row : step->revision > made.revision ? step->rows().values(-1) : QList<NewSettingsItem>())
            if (row.name == SettingsHistoryRecord::renumbered)
                renumber(change, row.oldValue.toInt(), row.value.toInt());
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
        // Something else has changed the photo since: so its own history gets a new step
        const qint64 before = settings->historyRevision();
        *step = {settings->edit(withPresentLayers(*step->record->redo(), *step->record, *settings), text()), before, {}, {}};
    }
    return true;
}

bool SettingsChangedCmd::undo()
{
    for (const AssetPtr<SettingsAsset> &settings : settingsAssets()) {
        const auto step = m_steps.find(settings->dbId());
        if (step == m_steps.end())
            continue; // the version couldn't be edited
        if (settings->historyRevision() != step->record->revision) { // what else has changed since stays
            settings->edit(withPresentLayers(*step->record->undo(), *step->record, *settings), BUndoStack::tr("Undo: ") + text());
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
