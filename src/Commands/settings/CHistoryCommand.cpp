#include "Commands/settings/CHistoryCommand.h"

#include "Asset/version/VersionAllocator.h"
#include "settings/store/SettingsAsset.h"

bool CHistoryCommand::redo()
{
    const AssetPtr<SettingsAsset> settings = VersionAllocator::instance()->liveSettings(m_version);
    if (!settings)
        return m_isDone; // if the photo was removed since, redo has nothing to do
    if (!std::exchange(m_isDone, true)) {
        if (m_target < -1 || m_target >= settings->history().size())
            return false;
        m_from = settings->historyRevision();
        m_to = m_target < 0 ? -1 : settings->historyAt(m_target)->revision;
    }
    go(*settings, m_from, m_to, text());
    return true;
}

bool CHistoryCommand::undo()
{
    if (const AssetPtr<SettingsAsset> settings = VersionAllocator::instance()->liveSettings(m_version))
        go(*settings, m_to, m_from, BUndoStack::tr("Undo: ") + text());
    return true;
}

void CHistoryCommand::go(SettingsAsset &settings, qint64 from, qint64 to, const QString &name)
{
    const std::shared_ptr<const Settings> before = settings.settings();
    const QList<HistoryRecordPtr> history = settings.history();
    const auto found = std::ranges::find(history, to, [](const HistoryRecordPtr &step) { return step->revision; });
    if (settings.historyRevision() == from && (to < 0 || found != history.end())) {
        const int goal = to < 0 ? -1 : int(found - history.begin());
        while (settings.historyIndex() > goal && settings.undo()) { }
        while (settings.historyIndex() < goal && settings.redo()) { }
    } else {
        settings.edit(replayed(m_wayBack, true, *before), name);
    }
    m_wayBack = changedRows(*settings.settings(), *before);
}
