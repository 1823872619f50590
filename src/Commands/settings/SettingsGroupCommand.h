#pragma once

#include "Commands/settings/BulkSettingsChangedCmd.h"

/// One step that changes the settings of many photos, not of all in the same way. Which photos get what is found out when the
/// step is done, after those before it.
class SettingsGroupCommand : public BCommand, public LongStep
{
public:
    QList<DbID> changedPhotos() const override { return m_versions; }
    /// False only if none of the groups could be written.
    bool write(bool forward) override;
    void tell(bool forward) override;

protected:
    struct Group
    {
        QList<DbID> versions;
        Settings change;
        QString text; ///< in the photos' own histories
        QString clearNames = {}; ///< see BulkSettingsChangedCmd
        std::vector<SettingsChange::Own> own = {};
    };
    SettingsGroupCommand(const QString &text, const QList<DbID> &versions) : BCommand(text), m_versions(versions) {}
    /// On a worker. Edits that waited in memory are in the catalogs by now. False if the step can't be done.
    virtual bool plan(std::vector<Group> &groups) = 0;

    QList<DbID> m_atHand; ///< the photos for plan(): not those whose disks are away

private:
    const QList<DbID> m_versions;
    bool m_isPlanned = false;
    std::vector<std::unique_ptr<BulkSettingsChangedCmd>> m_groups;
};

/// Gives photos the default settings for their camera, or resets all adjustments. Metadata stay, and so do rotation and the white
/// balance of the shot; local layers go.
class SetToDefaultsCommand : public SettingsGroupCommand
{
    Q_DECLARE_TR_FUNCTIONS(SetToDefaultsCommand)

public:
    explicit SetToDefaultsCommand(const QList<DbID> &versions) : SettingsGroupCommand(tr("Apply default settings"), versions) {}

protected:
    using SettingsGroupCommand::SettingsGroupCommand;
    bool plan(std::vector<Group> &groups) override;
    virtual bool findFiles(QMap<DbID, BString> &names) const;
    virtual QString nameOf(const QString &file) const;
};

class ReSetAllSettingsCommand : public SetToDefaultsCommand
{
    Q_DECLARE_TR_FUNCTIONS(ReSetAllSettingsCommand)

public:
    explicit ReSetAllSettingsCommand(const QList<DbID> &versions) : SetToDefaultsCommand(tr("Reset all settings"), versions) {}

protected:
    bool findFiles(QMap<DbID, BString> &names) const override;
    QString nameOf(const QString &) const override { return tr("Reset all adjustments"); }
};

/// Gives single options, as those of a tool, the values that they have after resetting all.
class ResetOptionsCommand : public SettingsGroupCommand
{
public:
    ResetOptionsCommand(const QString &text, const QList<DbID> &versions, const QStringList &options) : SettingsGroupCommand(text, versions), m_options(options) {}

private:
    bool plan(std::vector<Group> &groups) override;

    const QStringList m_options;
};

/// Chooses the lens with which each photo was taken. Needs lensDB.
class RecognizeLensCommand : public SettingsGroupCommand
{
public:
    RecognizeLensCommand(const QString &text, const QList<DbID> &versions) : SettingsGroupCommand(text, versions) {}

private:
    bool plan(std::vector<Group> &groups) override;
};

/// Gives photos back the adjustments with which they were imported.
class ApplyInitialSettingsCommand : public SettingsGroupCommand
{
    Q_DECLARE_TR_FUNCTIONS(ApplyInitialSettingsCommand)

public:
    explicit ApplyInitialSettingsCommand(const QList<DbID> &versions) : SettingsGroupCommand(tr("Apply initial settings"), versions) {}

private:
    bool plan(std::vector<Group> &groups) override;
};

/// Adds to a whole number, from each photo's own value: quarter turns, above all. Photos without a value are left alone.
class IncrementalChangeCommand : public SettingsGroupCommand
{
public:
    IncrementalChangeCommand(const QList<DbID> &versions, const QString &option, int step, const QString &text)
        : SettingsGroupCommand(text, versions), m_option(option), m_step(step)
    {
    }

private:
    bool plan(std::vector<Group> &groups) override;

    const QString m_option;
    const int m_step;
};
