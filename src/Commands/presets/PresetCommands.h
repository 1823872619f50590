#pragma once

#include "Commands/settings/SharedEditCommand.h"

#include <QStringList>

/// Applies a preset to photos.
class ApplyPresetCmd : public SharedEditCommand
{
    Q_DECLARE_TR_FUNCTIONS(ApplyPresetCmd)

public:
    ApplyPresetCmd(const QList<DbID> &photos, const Settings &change, const QString &preset);
    /// Also shows a message when the step is first made.
    void tell(bool forward) override;

private:
    QString m_news;
};

/// Moves the files of presets to another folder: all of them, or none.
class CPresetsMoveCmd : public BCommand, public WorkerStep
{
    Q_DECLARE_TR_FUNCTIONS(CPresetsMoveCmd)

public:
    CPresetsMoveCmd(const QString &folder, const QStringList &files);
    /// False if one of the files isn't a preset, or the folder already has its name.
    bool isValid() const { return !m_sources.isEmpty(); }

    bool write(bool forward) override;
    void tell(bool forward) override;

private:
    QStringList m_sources;
    QStringList m_destinations;
};

/// Moves presets, and folders with all their contents, to the trash.
class CPresetRemoveCmd : public BCommand, public WorkerStep
{
    Q_DECLARE_TR_FUNCTIONS(CPresetRemoveCmd)

public:
    explicit CPresetRemoveCmd(const QStringList &paths);

    bool write(bool forward) override;
    void tell(bool forward) override;

private:
    const QStringList m_paths;
    QStringList m_trashed;
};
