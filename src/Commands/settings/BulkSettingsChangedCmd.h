#pragma once

#include "Commands/settings/CatalogSettingsStep.h"
#include "Commands/settings/SettingsChangedCmd.h"

#include <QCoreApplication>

/// Changes the settings of any number of photos, which needn't be loaded: it writes their rows, in all catalogs concerned. A
/// photo on which the change has no effect is left alone. While a disk refuses to be written, photos in memory take plain changes there.
///
///     auto change = Settings::withMainLayer();
///     change.mainLayer()->options->set(Options::rating, 3);
///     Commander::the()->push(new BulkSettingsChangedCmd(Desk::instance().targets(), &change, tr("3 Stars")));
class BulkSettingsChangedCmd : public BCommand, public LongStep, public PhotoStep
{
    Q_DECLARE_TR_FUNCTIONS(BulkSettingsChangedCmd)

public:
    /// Options in `clearNames` get their defaults, unless the change sets them: names in double quotes with "," between them.
    BulkSettingsChangedCmd(const QList<DbID> &versions, const Settings *change, const QString &text, const QString &clearNames = {},
                           const std::vector<SettingsChange::Own> &own = {});
    ~BulkSettingsChangedCmd() override;

    QList<DbID> changedPhotos() const override { return m_versions; }
    QList<DbID> photos() const override { return m_inMemory ? m_versions : QList<DbID>(); }
    bool write(bool forward) override;
    /// As part of a step that can be cancelled. False only if no catalog could be written.
    bool write(bool forward, const std::atomic<bool> &isCancelled);
    void tell(bool forward) override;
    QString failure() const override;
    static void tellOfUnchanged(const QString &step);

private:
    bool findInMemory(bool isRefused);

    const QList<DbID> m_versions;
    const SettingsChange m_change;
    std::vector<std::unique_ptr<CatalogSettingsStep>> m_catalogs;
    bool m_hasFailed = false; ///< in one of them
    std::unique_ptr<SettingsChangedCmd> m_inMemory; ///< does it instead
    QList<BaseAssetPtr> m_found; ///< settings that have to stay in memory until then
};
