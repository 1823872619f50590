#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "options/list/OptionList.h"

#include <QObject>
#include <QVariantMap>

/// Converts the user's edits in controls to undo steps, and returns the values that controls show. All values are as
/// the user sees them: see PhotoEdits. Options are given by the names that catalogs use.
///
///     receiver->edit({{"cont", 20}}, tr("Contrast: 20"));         // typed
///
///     receiver->begin();                                          // a slider is pressed
///     receiver->edit({{"cont", 21}}, tr("Contrast: 21"), true);   // and moved...
///     receiver->finish();                                         // one step, also for the other selected photos
class SettingsReceiver : public QObject
{
    Q_OBJECT
public:
    explicit SettingsReceiver(QObject *parent = nullptr);

    QVariant value(const QString &option) const;
    /// True if the user can choose this value for the photo.
    bool offers(const QString &option, const QVariant &value) const;
    /// Returns the lowest value that has an effect on this photo. `ofControl`: the minimum of the control.
    double least(const QString &option, double ofControl) const;
    /// True if the option can be edited now. `condition`: "raw" for options that only affect raw files, "main" for
    /// options that only the whole photo has.
    bool isOn(const QString &option, const QString &condition) const;
    /// True if the photo has options with this condition, maybe in another layer.
    bool isForPhoto(const QString &condition) const;
    /// True if a reset of these options would change anything.
    bool wouldReset(const QStringList &options) const;
    /// Returns how many photos the next edit changes.
    qsizetype photoCount() const;

    void begin();
    void edit(const QVariantMap &values, const QString &text, bool isHeld = false);
    void finish();
    bool isHeld() const { return m_isOpen; }
    void reset(const QStringList &options, const QString &text);

    /// Resets all edits of the photos, or all options of a local layer.
    void resetAll();

public slots:
    // Forms refer to these slots by name
    void buttonClickWhite();
    void recognizeLens();

signals:
    /// Emitted when controls have to update their values.
    void changed();

private:
    /// The other selected photos that get the same edits as the photo being edited.
    QList<DbID> otherPhotos() const;
    void resetInLayer(const QStringList &options, const QString &text);
    void showReset(const QStringList &options);
    void findResetValues();

    BaseAssetPtr m_photo;
    /// Edits that aren't applied yet, for instance while many photos are being edited. Controls already show these
    /// values, so a key that is pressed again continues from them. An invalid value means a reset.
    QVariantMap m_pendingValues;
    std::optional<OptionList> m_resetValues; ///< the photo's options after a reset; empty until they are known
    CatalogChores m_chores;

    bool m_isOpen = false;
    quint64 m_stepBefore = 0;
    QList<DbID> m_others;
    OptionList m_edit; ///< for the other photos
    QString m_colorsBefore; ///< before the edit; tells which colour ranges other photos keep
    QString m_text;
};
