#include "ui/shortcuts/CopySets.h"

#include "ui/desk/Desk.h"
#include "ui/shortcuts/Hotkeys.h"
#include "ui/shortcuts/ShortcutSettingsModel.h"

static const QString copySetKind = QStringLiteral("CopySet");
static CopySets *theCopySets = nullptr;

CopySets::CopySets(QWidget *window)
    : QObject(window)
    , m_window(window)
{
    theCopySets = this;
    CopySetHost::set(this);
    Hotkeys::addKind({copySetKind,
                      [](const QKeySequence &key) {
                          QString holder;
                          return theCopySets && theCopySets->m_controller.hotkeyInUse(key, holder) ? holder.section(u'|', 1) : QString();
                      },
                      [](const QString &owner, const QKeySequence &key) {
                          if (theCopySets)
                              theCopySets->m_controller.setHotkeyForCopySet(owner, key);
                      }});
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
    const Hotkeys::Owner owner = Hotkeys::hotkeyInUse(key);
    holder = owner.isAction() ? owner.name : owner.kind + u'|' + owner.name;
    return bool(owner);
}

void CopySets::takeHotkeyFrom(const QString &holder)
{
    if (holder.contains(u'|'))
        Hotkeys::setHotkeyForQueue(holder.section(u'|', 0, 0), holder.section(u'|', 1), {});
    else
        ShortcutSettingsModel::the().setKeyforAction(holder, {});
}

std::shared_ptr<const Settings> CopySets::editedSettings() { return Desk::the().photo.settings(); }
