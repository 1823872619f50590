#pragma once

#include "core/settings/Preferences.h"

#include <QObject>

/// Emits a signal on the GUI thread after any call of Preferences::change(). The changes are already stored then.
///
///     connect(PreferenceNotices::instance(), &PreferenceNotices::changed, this,
///             [this](const Preferences &before, const Preferences &now) {
///         if (now.altRowColor != before.altRowColor) ...
///     });
class PreferenceNotices : public QObject
{
    Q_OBJECT
public:
    static PreferenceNotices *instance();

signals:
    void changed(const Preferences &before, const Preferences &now);

private:
    friend struct Preferences;
    PreferenceNotices();
    void emitChanges();

    std::shared_ptr<const Preferences> m_told = Preferences::current();
};
