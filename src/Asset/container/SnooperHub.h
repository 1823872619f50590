#pragma once

#include "catalog/tables/ContainerItem.h"
#include "tasks/assets/AssetPtr.h"

#include <mutex>
#include <vector>

class ContainerAsset;
class Settings;
class SettingsAsset;
class VersionAsset;

/// Hears when any stack is opened or closed. This and the next two classes are enrolled as long as they live, and are told
/// on the GUI thread, in the order in which they enrolled.
class StackSnooper
{
public:
    StackSnooper();
    virtual ~StackSnooper();
    virtual void snoopedStackStateChanged(const DbID & /*stack*/, bool /*open*/) {}
};

/// Hears what enters and leaves any container.
class ContainerSnooper
{
public:
    ContainerSnooper();
    virtual ~ContainerSnooper();
    virtual void snoopedContainerChildrenAdded(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &) {}
    virtual void snoopedContainerChildrenRemoved(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &) {}
    virtual void snoopedContainerUserOrderChanged(DbID /*container*/) {}
    /// A browsed folder has been scanned, or those of its files that match the patterns: why some couldn't be read, by their names.
    virtual void snoopedFolderScanned(const DbID & /*container*/, const QStringList & /*patterns*/, const QMap<QString, QString> & /*unread*/) {}
};

/// Hears of changed settings of any version.
class SettingsSnooper
{
public:
    SettingsSnooper();
    virtual ~SettingsSnooper();
    virtual void snoopedSettingsChanged(const AssetPtr<SettingsAsset> &, const AssetPtr<VersionAsset> &, Settings *) {}
    virtual void snoopedRandomChanged() {}
    virtual void snoopedSettingsChanged(const QList<DbID> & /*versions*/, Settings *) {}
    /// Whatever was derived from these versions or masters is out of date.
    virtual void snoopedVersionsMastersDirty(const QList<DbID> &) {}
};

/// Tells all snoopers of a change, whoever made it, before the call returns. Only the GUI thread posts. A snooper may post
/// itself, and may make and delete others meanwhile.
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

    std::recursive_mutex m_mutex; // held while snoopers are told: one that goes on another thread waits
    std::vector<StackSnooper *> m_stack;
    std::vector<ContainerSnooper *> m_container;
    std::vector<SettingsSnooper *> m_settings;
};
