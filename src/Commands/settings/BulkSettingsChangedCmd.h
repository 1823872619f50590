#pragma once

#include "Commands/settings/CatalogSettingsStep.h"
#include "Commands/settings/SettingsChangedCmd.h"

#include <QCoreApplication>

/// Changes the settings of any number of photos, which needn't be loaded: the step writes their rows in all catalogs
/// concerned. Photos on which the change has no effect are left alone. If the disk can't be written, simple changes are
/// made to the photos in memory.
///
///     auto change = Settings::withMainLayer();
///     change.mainLayer()->options->set(Options::rating, 3);
///     Commander::the()->push(new BulkSettingsChangedCmd(Desk::instance().targets(), &change, tr("3 Stars")));
class BulkSettingsChangedCmd : public BCommand, public WorkerStep, public PhotoStep
{
    Q_DECLARE_TR_FUNCTIONS(BulkSettingsChangedCmd)

public:
    /// `clearNames`: options that are reset to their defaults, unless `change` sets them. Names in double quotes,
    /// separated by commas. `own`: options that only some of the photos get.
    BulkSettingsChangedCmd(const QList<DbID> &versions, const Settings *change, const QString &text, const QString &clearNames = {},
                           const std::vector<SettingsChange::Own> &own = {});
    ~BulkSettingsChangedCmd() override;

    QList<DbID> changedPhotos() const override { return m_versions; }
    QList<DbID> photos() const override { return m_inMemory ? m_versions : QList<DbID>(); }
    bool write(bool forward) override;
    /// Writes the change as part of another step, which can be cancelled. True if at least one catalog was changed.
    bool write(bool forward, const std::atomic<bool> &isCancelled);
    void tell(bool forward) override;
    QString failure() const override;
    static void tellOfUnchanged(const QString &step);

private:
    bool findInMemory(bool isRefused);

    const QList<DbID> m_versions;
    const SettingsChange m_change;
    std::vector<std::unique_ptr<CatalogSettingsStep>> m_catalogs;
    bool m_hasFailed = false; ///< one of the catalogs couldn't be written
    std::unique_ptr<SettingsChangedCmd> m_inMemory; ///< makes the change if the catalogs can't be written
    QList<BaseAssetPtr> m_found; ///< keeps the settings in memory until m_inMemory has changed them
};
