#include "Asset/container/SnooperHub.h"

#include "Asset/container/ContainerAsset.h"

#include <algorithm>

SnooperHub *SnooperHub::the()
{
    static SnooperHub hub;
    return &hub;
}

template <> std::vector<StackSnooper *> &SnooperHub::snoopers() { return m_stack; }
template <> std::vector<ContainerSnooper *> &SnooperHub::snoopers() { return m_container; }
template <> std::vector<SettingsSnooper *> &SnooperHub::snoopers() { return m_settings; }

template <class Snooper>
void SnooperHub::enrol(Snooper *snooper)
{
    std::lock_guard lock(m_mutex);
    snoopers<Snooper>().push_back(snooper);
}

template <class Snooper>
void SnooperHub::withdraw(Snooper *snooper)
{
    std::lock_guard lock(m_mutex);
    std::erase(snoopers<Snooper>(), snooper);
}

template <class Snooper, class Tell>
void SnooperHub::post(Tell tell)
{
    std::lock_guard lock(m_mutex);
    const std::vector<Snooper *> &enrolled = snoopers<Snooper>();
    for (Snooper *snooper : std::vector<Snooper *>(enrolled))
        if (std::find(enrolled.begin(), enrolled.end(), snooper) != enrolled.end())
            tell(*snooper);
}

StackSnooper::StackSnooper() { SnooperHub::the()->enrol(this); }
StackSnooper::~StackSnooper() { SnooperHub::the()->withdraw(this); }
ContainerSnooper::ContainerSnooper() { SnooperHub::the()->enrol(this); }
ContainerSnooper::~ContainerSnooper() { SnooperHub::the()->withdraw(this); }
SettingsSnooper::SettingsSnooper() { SnooperHub::the()->enrol(this); }
SettingsSnooper::~SettingsSnooper() { SnooperHub::the()->withdraw(this); }

void SnooperHub::postStackStateChanged(const DbID &stack, bool open)
{
    the()->post<StackSnooper>([&](StackSnooper &snooper) { snooper.snoopedStackStateChanged(stack, open); });
}

void SnooperHub::postContainerChildrenAdded(const AssetPtr<ContainerAsset> &container, const QList<ContainerChildItem> &children)
{
    the()->post<ContainerSnooper>([&](ContainerSnooper &snooper) { snooper.snoopedContainerChildrenAdded(container, children); });
}

void SnooperHub::postContainerChildrenRemoved(const AssetPtr<ContainerAsset> &container, const QList<ContainerChildItem> &children)
{
    the()->post<ContainerSnooper>([&](ContainerSnooper &snooper) { snooper.snoopedContainerChildrenRemoved(container, children); });
}

void SnooperHub::postContainerUserOrderChanged(DbID container)
{
    the()->post<ContainerSnooper>([&](ContainerSnooper &snooper) { snooper.snoopedContainerUserOrderChanged(container); });
}

void SnooperHub::postFolderScanned(const DbID &container, const QStringList &patterns, const QMap<QString, QString> &unread)
{
    the()->post<ContainerSnooper>([&](ContainerSnooper &snooper) { snooper.snoopedFolderScanned(container, patterns, unread); });
}

void SnooperHub::postSettingsChanged(const AssetPtr<SettingsAsset> &settings, const AssetPtr<VersionAsset> &version, Settings *change)
{
    the()->post<SettingsSnooper>([&](SettingsSnooper &snooper) { snooper.snoopedSettingsChanged(settings, version, change); });
}

void SnooperHub::postSettingsChanged(const QList<DbID> &versions, Settings *change)
{
    the()->post<SettingsSnooper>([&](SettingsSnooper &snooper) { snooper.snoopedSettingsChanged(versions, change); });
}

void SnooperHub::postVersionsMastersDirty(const QList<DbID> &ids)
{
    the()->post<SettingsSnooper>([&](SettingsSnooper &snooper) { snooper.snoopedVersionsMastersDirty(ids); });
}
