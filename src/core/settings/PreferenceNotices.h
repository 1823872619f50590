#pragma once

#include "core/settings/Preferences.h"

#include <QObject>

/// Tells, on the GUI thread, that the user's preferences have changed, whoever called Preferences::change(). By then they are
/// stored.
///
///     connect(PreferenceNotices::instance(), &PreferenceNotices::changed, this, [this](const Preferences &before, const Preferences &now) {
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
    void follow();

    std::shared_ptr<const Preferences> m_told = Preferences::current();
};
