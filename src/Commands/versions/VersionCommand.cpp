#include "Commands/versions/VersionCommand.h"

#include "Asset/version/VersionAllocator.h"
#include "settings/store/SettingsTables.h"

VersionCommand::VersionCommand(const QString &text, const SelectionList::Records &selected) : CatalogCommand(text), m_selected(selected) {}

QMap<DbIndex, SelectionList::Records> VersionCommand::byCatalog() const
{
    QMap<DbIndex, SelectionList::Records> catalogs;
    for (const SelectionRecord &record : m_selected)
        if (record.hid.isValid() && record.id.isValid())
            catalogs[record.hid.db] += record;
    return catalogs;
}

bool VersionCommand::writeEdits(const QList<DbID> &versions)
{
    const std::unique_lock rows(NewSettingsTable::s_rwLock);
    return VersionAllocator::instance()->writeSettings(false, versions);
}

void VersionCommand::readAgain(const QList<DbID> &versions)
{
    const std::unique_lock rows(NewSettingsTable::s_rwLock);
    VersionAllocator::instance()->writeSettings(true, versions);
}

bool VersionCommand::write(bool forward)
{
    if (!isPrepared()) // first, as it may take long, and the user may make more edits meanwhile
        return false;
    QList<DbID> versions;
    for (const SelectionRecord &record : m_selected)
        versions += record.id;
    versions += VersionAllocator::instance()->editedSiblings(versions); // these may be changed by the step, too
    if (!writeEdits(versions) || !CatalogCommand::write(forward))
        return false;
    readAgain(versions);
    return true;
}
