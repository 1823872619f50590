#pragma once

#include "Commands/undo/StepLine.h"
#include "settings/store/SettingsHistoryRecord.h"
#include "tasks/assets/AssetPtr.h"

#include <QMap>

#include <functional>

class SettingsAsset;

/// Edits the settings of a few versions, which StepLine loads before. The edit is also a step in each version's own
/// history, which is stored in the catalog.
///
///     auto change = Settings::withMainLayer();
///     change.mainLayer()->options->set(Options::exposureval, 0.5);
///     Commander::the()->push(new SettingsChangedCmd({version->dbId()}, change, tr("Adjust Exposure")));
///
/// Consecutive edits of the same controls, as while a slider is dragged, are merged into one step, either in the undo
/// stack and in all histories, or in none of them. Versions that can't be loaded are left out. If anything but a step
/// of the undo stack has changed a photo since, undo keeps that change.
class SettingsChangedCmd : public BCommand, public PhotoStep
{
public:
    /// `change`: contains only what the edit changes.
    SettingsChangedCmd(const QList<DbID> &versions, const Settings &change, const QString &text);
    /// Calls `change` when it is the step's turn: the version is loaded and all earlier steps are made by then. The
    /// step fails if the returned change has no layers.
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

    /// The step in a version's own history.
    struct Step
    {
        HistoryRecordPtr record;
        qint64 before = -1; ///< the revision before the step
        // Undone steps that this edit has cut off the history. While the edit is undone, these are in the history
        // again, and its own step is kept in `own`.
        Records cutOff, own;
    };

    void edit();
    bool foldIntoLastStep(const QList<AssetPtr<SettingsAsset>> &edited) const;
    QList<AssetPtr<SettingsAsset>> settingsAssets() const;

    const QList<DbID> m_versions;
    std::function<Settings()> m_findChange;
    Settings m_change;
    bool m_done = false;
    bool m_folded = false;     // merged into the previous step
    QMap<DbID, Step> m_steps;  // by the ids of the settings
};
