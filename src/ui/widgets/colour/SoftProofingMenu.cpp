#include "ui/widgets/colour/SoftProofingMenu.h"

#include "Asset/version/VersionAllocator.h"
#include "color/profiles/SoftProofingDataController.h"
#include "core/settings/Globals.h"
#include "core/settings/PreferenceNotices.h"
#include "ui/desk/Desk.h"
#include "ui/style/GlintmarkStyle.h"

#include <QDir>
#include <QFileInfo>

SoftProofingMenu::SoftProofingMenu(const QString &title, QWidget *parent) : QMenu(title, parent)
{
    if (globals->style)
        globals->style->applyTo(this);
    connect(this, &QMenu::aboutToShow, this, &SoftProofingMenu::fill);
}

void SoftProofingMenu::fill()
{
    clear();
    const QString inUse = QDir::cleanPath(Preferences::current()->softProofingProfile);
    for (const QString &profile : SoftProofingDataController::profileList()) {
        QAction *const entry = addAction(QFileInfo(profile).fileName().replace(u'&', QLatin1String("&&")));
        entry->setCheckable(true);
        entry->setChecked(profile == inUse);
        connect(entry, &QAction::triggered, this, [profile] {
            Preferences::change([&](Preferences &preferences) { preferences.softProofingProfile = profile; });
        });
    }
}

void SoftProofingMenu::toggleSoftProofing(bool on)
{
    const QString first = SoftProofingDataController::profileList().value(0);
    Preferences::change([&](Preferences &preferences) {
        preferences.useSoftProofing = on;
        if (on && preferences.softProofingProfile.isEmpty())
            preferences.softProofingProfile = first;
    });
}

void SoftProofingMenu::connectAction(QObject *owner)
{
    ActionTable &actions = Desk::instance().actions;
    QAction *const action = actions[ActionTable::ToggleSoftProofing];
    if (!action)
        return;
    action->setChecked(Preferences::current()->useSoftProofing);
    actions.connect(ActionTable::ToggleSoftProofing, owner, &SoftProofingMenu::toggleSoftProofing);
    QObject::connect(PreferenceNotices::instance(), &PreferenceNotices::changed, owner, [action](const Preferences &before, const Preferences &now) {
        action->setChecked(now.useSoftProofing);
        if (now.useSoftProofing != before.useSoftProofing || (now.useSoftProofing && now.softProofingProfile != before.softProofingProfile))
            VersionAllocator::instance()->doGuiSettingsChanged();
    });
}
