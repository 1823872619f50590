#include "core/settings/PreferenceNotices.h"

#include "core/settings/Globals.h"
#include "core/settings/PreferenceTable.h"

#include <QCoreApplication>

PreferenceNotices::PreferenceNotices()
{
    if (const QCoreApplication *const application = QCoreApplication::instance())
        moveToThread(application->thread());
}

PreferenceNotices *PreferenceNotices::instance()
{
    static PreferenceNotices notices;
    return &notices;
}

void PreferenceNotices::emitChanges()
{
    // Several changes since the last call are reported as one.
    const auto now = Preferences::current();
    const auto before = std::exchange(m_told, now);
    if (before == now)
        return;
    if (globals)
        storePreferences(globals->settings, *before, *now);
    emit changed(*before, *now);
}
