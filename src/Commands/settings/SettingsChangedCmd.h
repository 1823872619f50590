#pragma once

#include "Commands/undo/StepLine.h"
#include "settings/store/SettingsHistoryRecord.h"
#include "tasks/assets/AssetPtr.h"

#include <QMap>

#include <functional>

class SettingsAsset;

/// An edit of the settings of a few versions, which the line of steps loads. It is also a step of each version's own history,
/// which outlives the program.
///
///     auto change = Settings::withMainLayer();
///     change.mainLayer()->options->set(Options::exposureval, 0.5);
///     Commander::the()->push(new SettingsChangedCmd({version->dbId()}, change, tr("Adjust Exposure")));
///
/// Edits of the same controls that follow each other, as while a slider is dragged, become one step of both histories, or of
/// neither. A version that can't be loaded is left out. What has changed a photo since, without being a step of the stack, stays when
/// the edit is taken back.
class SettingsChangedCmd : public BCommand, public PhotoStep
{
public:
    /// The change holds only what the edit touches.
    SettingsChangedCmd(const QList<DbID> &versions, const Settings &change, const QString &text);
    /// The change is asked for when the step's turn comes: the version is loaded then, and what was asked for before is done.
    /// One without layers fails.
    SettingsChangedCmd(const DbID &version, std::function<Settings()> change, const QString &text);
    ~SettingsChangedCmd() override;

    QList<DbID> photos() const override { return m_versions; }
    QList<DbID> changedPhotos() const override { return m_versions; }
    bool undo() override;
    bool redo() override;
    int id() const override { return 1; }
    bool mergeWith(const BUndoCommand *other) override;

private:
    using Records = QList<HistoryRecordPtr>;

    /// In a version's own history.
    struct Step
    {
        HistoryRecordPtr record;
        qint64 before = -1; ///< the revision after which it came
        // What this edit cut off the history, and while it is undone, the edit itself: each gives way to the other.
        Records cutOff, own;
    };

    void edit();
    bool foldIntoLastStep(const QList<AssetPtr<SettingsAsset>> &edited) const;
    QList<AssetPtr<SettingsAsset>> settingsAssets() const;

    const QList<DbID> m_versions;
    std::function<Settings()> m_findChange;
    Settings m_change;
    bool m_done = false;
    bool m_folded = false;     // into the step before it
    QMap<DbID, Step> m_steps;  // by settings
};
