#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "options/list/OptionList.h"

#include <QObject>
#include <QVariantMap>

/// Turns what the user does to controls into steps of the undo stack, and tells what controls show. Values are as shown: see PhotoEdits.
/// Options go by the names that catalogs have for them.
///
///     receiver->edit({{"cont", 20}}, tr("Contrast: 20"));         // typed
///
///     receiver->begin();                                          // a slider is pressed
///     receiver->edit({{"cont", 21}}, tr("Contrast: 21"), true);   // and moved...
///     receiver->finish();                                         // one step, which other selected photos take over
class SettingsReceiver : public QObject
{
    Q_OBJECT
public:
    explicit SettingsReceiver(QObject *parent = nullptr);

    QVariant value(const QString &option) const;
    /// Whether the user may choose it for this photo.
    bool offers(const QString &option, const QVariant &value) const;
    /// Where a number ends for this photo: down to the control's own least, it may have no effect.
    double least(const QString &option, double ofControl) const;
    /// `condition`: "raw" for options that matter to raw files only, "main" for what the whole photo has.
    bool isOn(const QString &option, const QString &condition) const;
    /// Whether the photo has such options, be it in another layer.
    bool isForPhoto(const QString &condition) const;
    /// Whether resetting them would change anything.
    bool wouldReset(const QStringList &options) const;

    void begin();
    void edit(const QVariantMap &values, const QString &text, bool isHeld = false);
    void finish();
    bool isHeld() const { return m_isOpen; }
    void reset(const QStringList &options, const QString &text);

    /// All that the user has done to the photos, or of a local layer all that it holds.
    void resetAll();

public slots:
    // Buttons of forms name these
    void buttonClickWhite();
    void recognizeLens();

signals:
    /// Controls are to show their options again.
    void changed();

private:
    /// The selected photos that take over an edit, beside the one being edited.
    QList<DbID> otherPhotos() const;
    void resetInLayer(const QStringList &options, const QString &text);
    void showReset(const QStringList &options);
    void findResetValues();

    BaseAssetPtr m_photo;
    /// Edits that wait for their turn, as while many photos are edited. Controls show them already: a key that is pressed again goes on from there.
    /// Without a value: what a reset gives.
    QVariantMap m_ahead;
    std::optional<OptionList> m_resetValues; ///< what the photo's options will be after a reset; nothing until that is found out
    CatalogChores m_chores;

    bool m_isOpen = false;
    quint64 m_stepBefore = 0;
    QList<DbID> m_others;
    OptionList m_edit; ///< for the other photos
    QString m_colorsBefore; ///< their ranges that the edit doesn't touch stay
    QString m_text;
};
