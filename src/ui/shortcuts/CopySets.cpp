/*
 * Links the controller of the copy sets to the shortcuts and the desk. It registers a kind of
 * shortcut owner that asks the controller, and as the controller's host it finds the owner of a
 * key, takes keys away and copies settings. The host functions name an owner in one text, with a
 * bar between kind and name, or with the bare name for an action.
 */
#include "ui/shortcuts/CopySets.h"

#include "Commands/Commander.h"
#include "core/values/ShownTexts.h"
#include "ui/desk/Desk.h"
#include "ui/shortcuts/Hotkeys.h"
#include "ui/shortcuts/ShortcutSettingsModel.h"

#include <QAction>

static const QString copySetKind = QStringLiteral("CopySet");
static CopySets *theCopySets = nullptr;

CopySets::CopySets(QWidget *window)
    : QObject(window)
    , m_window(window)
{
    theCopySets = this;
    CopySetHost::set(this);
    // The kind stays registered when this object is gone, so its functions go through the static
    // pointer and check it for null.
    Hotkeys::addKind({copySetKind,
                      [](const QKeySequence &key) {
                          QString holder;
                          return theCopySets && theCopySets->m_controller.hotkeyInUse(key, holder) ? holder.section(u'|', 1) : QString();
                      },
                      [](const QString &owner, const QKeySequence &key) {
                          if (theCopySets)
                              theCopySets->m_controller.setHotkeyForCopySet(owner, key);
                      },
                      true});
    m_controller.registerActions();
}

CopySets::~CopySets()
{
    CopySetHost::set(nullptr);
    theCopySets = nullptr;
}

CopySetDataController *CopySets::controller() { return theCopySets ? &theCopySets->m_controller : nullptr; }

bool CopySets::hotkeyInUse(const QKeySequence &key, QString &holder)
{
    const Hotkeys::Owner owner = Hotkeys::hotkeyInUse(key, &ShortcutSettingsModel::edited());
    // An owner "Trips" of the kind "Folder" gives "Folder|Trips". A free key gives an empty holder
    // and false.
    holder = owner.isAction() ? owner.name : owner.kind + u'|' + owner.name;
    return bool(owner);
}

void CopySets::takeHotkeyFrom(const QString &holder, const QKeySequence &key)
{
    const bool isAction = !holder.contains(u'|');
    ShortcutSettingsModel::edited().takeKey({isAction ? QString() : holder.section(u'|', 0, 0), isAction ? holder : holder.section(u'|', 1)}, key);
}

bool CopySets::copy(const std::function<Settings(const Settings &)> &choose)
{
    Desk::finishTyping();
    return Commander::the()->copySettings(choose);
}

QString CopySets::shownName(const QString &holder) const
{
    // Holders that no action is named after are left to the base class.
    const QAction *const action = ShortcutSettingsModel::instance().getAction(holder);
    return action ? withoutKeyMark(action->text()) : CopySetHost::shownName(holder);
}
