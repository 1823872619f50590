#pragma once

#include "Commands/settings/BulkSettingsChangedCmd.h"

/// A step that changes the settings of many photos in different ways. It determines which photos get which change when
/// it is made, after all earlier steps.
class SettingsGroupCommand : public BCommand, public WorkerStep
{
public:
    QList<DbID> changedPhotos() const override { return m_versions; }
    /// Returns false only if none of the groups could be written.
    bool write(bool forward) override;
    void tell(bool forward) override;

protected:
    struct Group
    {
        QList<DbID> versions;
        Settings change;
        QString text; ///< the name of the step in the photos' own histories
        QString clearNames = {}; ///< see BulkSettingsChangedCmd
        std::vector<SettingsChange::Own> own = {};
    };
    SettingsGroupCommand(const QString &text, const QList<DbID> &versions) : BCommand(text), m_versions(versions) {}
    /// Determines the groups for the photos in m_atHand. Called on a worker, after edits in memory were written to the
    /// catalogs. Returns false if the step isn't possible.
    virtual bool plan(std::vector<Group> &groups) = 0;

    QList<DbID> m_atHand; ///< the photos whose catalogs are available

private:
    const QList<DbID> m_versions;
    bool m_isPlanned = false;
    std::vector<std::unique_ptr<BulkSettingsChangedCmd>> m_groups;
};

/// Applies the default settings for each photo's camera. A subclass resets all adjustments instead. Both keep metadata,
/// the rotation and the white balance of the shot, and remove local layers.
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

/// Resets single options, such as those of a tool, to the values that they have after a reset of all adjustments.
class ResetOptionsCommand : public SettingsGroupCommand
{
public:
    ResetOptionsCommand(const QString &text, const QList<DbID> &versions, const QStringList &options) : SettingsGroupCommand(text, versions), m_options(options) {}

private:
    bool plan(std::vector<Group> &groups) override;

    const QStringList m_options;
};

/// Recognises the lens with which each photo was taken. Requires lensDB.
class RecognizeLensCommand : public SettingsGroupCommand
{
public:
    RecognizeLensCommand(const QString &text, const QList<DbID> &versions) : SettingsGroupCommand(text, versions) {}

private:
    bool plan(std::vector<Group> &groups) override;
};

/// Restores the adjustments that the photos had when they were imported.
class ApplyInitialSettingsCommand : public SettingsGroupCommand
{
    Q_DECLARE_TR_FUNCTIONS(ApplyInitialSettingsCommand)

public:
    explicit ApplyInitialSettingsCommand(const QList<DbID> &versions) : SettingsGroupCommand(tr("Apply initial settings"), versions) {}

private:
    bool plan(std::vector<Group> &groups) override;
};

/// Adds `step` to a whole number, such as the quarter turns, of each photo. Photos without a value are left alone.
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
