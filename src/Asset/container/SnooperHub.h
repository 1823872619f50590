#pragma once

#include "catalog/tables/ContainerItem.h"
#include "tasks/assets/AssetPtr.h"

#include <mutex>
#include <vector>

class ContainerAsset;
class Settings;
class SettingsAsset;
class VersionAsset;

/// Notified when any stack is opened or closed. Objects of this class and of the next two are registered as long as
/// they exist. They are called on the GUI thread, in the order of their registration.
class StackSnooper
{
public:
    StackSnooper();
    virtual ~StackSnooper();
    virtual void snoopedStackStateChanged(const DbID & /*stack*/, bool /*open*/) {}
};

/// Notified when entries are added to a container or removed from it.
class ContainerSnooper
{
public:
    ContainerSnooper();
    virtual ~ContainerSnooper();
    virtual void snoopedContainerChildrenAdded(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &) {}
    virtual void snoopedContainerChildrenRemoved(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &) {}
    virtual void snoopedContainerUserOrderChanged(DbID /*container*/) {}
    /// A browsed folder was scanned, or those of its files that match the patterns. `unread`: for each file that
    /// couldn't be read, the reason by file name.
    virtual void snoopedFolderScanned(const DbID & /*container*/, const QStringList & /*patterns*/, const QMap<QString, QString> & /*unread*/) {}
};

/// Notified when the settings of any version change.
class SettingsSnooper
{
public:
    SettingsSnooper();
    virtual ~SettingsSnooper();
    virtual void snoopedSettingsChanged(const AssetPtr<SettingsAsset> &, const AssetPtr<VersionAsset> &, Settings *) {}
    virtual void snoopedRandomChanged() {}
    virtual void snoopedSettingsChanged(const QList<DbID> & /*versions*/, Settings *) {}
    /// Everything that was derived from these versions or masters is outdated.
    virtual void snoopedVersionsMastersDirty(const QList<DbID> &) {}
};

/// Notifies all snoopers of a change before the call returns. Post on the GUI thread only. A snooper may post, too, and
/// may create and delete other snoopers meanwhile.
class SnooperHub
{
public:
    static SnooperHub *the();

    static void postStackStateChanged(const DbID &stack, bool open);
    static void postContainerChildrenAdded(const AssetPtr<ContainerAsset> &container, const QList<ContainerChildItem> &children);
    static void postContainerChildrenRemoved(const AssetPtr<ContainerAsset> &container, const QList<ContainerChildItem> &children);
    static void postContainerUserOrderChanged(DbID container);
    static void postFolderScanned(const DbID &container, const QStringList &patterns, const QMap<QString, QString> &unread);
    static void postSettingsChanged(const AssetPtr<SettingsAsset> &settings, const AssetPtr<VersionAsset> &version, Settings *change);
    static void postSettingsChanged(const QList<DbID> &versions, Settings *change);
    static void postVersionsMastersDirty(const QList<DbID> &ids);

private:
    friend class StackSnooper;
    friend class ContainerSnooper;
    friend class SettingsSnooper;

    SnooperHub() = default;
    template <class Snooper> std::vector<Snooper *> &snoopers();
    template <class Snooper> void enrol(Snooper *snooper);
    template <class Snooper> void withdraw(Snooper *snooper);
    template <class Snooper, class Tell> void post(Tell tell);

    std::recursive_mutex m_mutex; // held while snoopers are called, so that another thread can't delete one meanwhile
    std::vector<StackSnooper *> m_stack;
    std::vector<ContainerSnooper *> m_container;
    std::vector<SettingsSnooper *> m_settings;
};
