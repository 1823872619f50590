#include "ui/metaedit/keywords/KeywordShortcuts.h"

#include "Commands/Commander.h"
#include "Commands/keywords/KeywordCommands.h"
#include "Commands/sets/NamedSetsCommand.h"
#include "core/application/UserPrompt.h"
#include "core/values/ShownTexts.h"
#include "ui/desk/Desk.h"
#include "ui/shortcuts/Hotkeys.h"
#include "ui/shortcuts/ShortcutSettingsModel.h"

#include <QAction>

KeywordShortcuts::KeywordShortcuts(CKeywordsController &keywords, QObject *parent)
    : QObject(parent)
    , m_keywords(keywords)
{
    connect(&keywords, &CKeywordsController::changed, this, &KeywordShortcuts::registerActions);
    connect(&keywords.sets(), &NamedSets::changed, this, &KeywordShortcuts::registerActions);
    registerActions();
    addKind(QStringLiteral("Keyword"), false);
    addKind(QStringLiteral("Keyword Set"), true);
}

void KeywordShortcuts::addKind(const QString &kind, bool isSet)
{
    const QPointer<KeywordShortcuts> self = this; // the kind stays registered after this object is deleted
    Hotkeys::addKind({kind,
                      [=](const QKeySequence &key) {
                          for (const Key &other : self ? self->m_keys : QList<Key>())
                              if (other.key == key && (other.set > 0) == isSet)
                                  return other.name;
                          return QString();
                      },
                      [=](const QString &name, const QKeySequence &) {
                          if (self)
                              self->takeKey(name, isSet);
                      }});
}

void KeywordShortcuts::takeKey(const QString &name, bool isSet)
{
    const auto owner = std::ranges::find_if(m_keys, [&](const Key &key) { return key.name == name && (key.set > 0) == isSet; });
    if (owner == m_keys.end())
        return;
    if (!isSet) {
        Commander::the()->push(new CKeywordHotkeyCmd(m_keywords, tr("keyword shortcut"), m_keywords.findKeyword(name), QKeySequence()));
        return;
    }
    Commander::the()->push(new NamedSetsCommand(m_keywords.sets(), tr("Set shortcut"), [id = owner->set](NamedSets::List &sets) {
        const auto set = std::ranges::find(sets, id, &NamedSet::id);
        return set != sets.end() && !std::exchange(set->key, {}).isEmpty();
    }));
}

void KeywordShortcuts::collect(const CKeyword &keyword, QList<Key> &keys)
{
    if (!keyword.shortcut.isEmpty())
        keys += {keyword.shortcut, keyword.path().mid(1), 0};
    for (int row = 0; row < keyword.childCount(); ++row)
        collect(*keyword.child(row), keys);
}

void KeywordShortcuts::registerActions()
{
    QList<Key> keys;
    collect(*m_keywords.getRoot(), keys);
    for (const NamedSet &set : m_keywords.sets().list())
        if (!set.key.isEmpty())
            keys += {set.key, set.name, set.id};
    if (keys == m_keys)
        return;
    m_keys = keys;
    qDeleteAll(std::exchange(m_actions, {}));
    for (const Key &key : keys) {
        auto *const action = new QAction(key.name, this);
        action->setShortcut(key.key);
        connect(action, &QAction::triggered, this, [=, this] { key.set ? emit setPressed(key.set) : emit keywordPressed(key.name); });
        Desk::instance().actions.add(action, ActionTable::OfTheWindowOnly);
        m_actions += action;
    }
}

bool KeywordShortcuts::makeFree(const QKeySequence &key)
{
    const Hotkeys::Owner owner = Hotkeys::hotkeyInUse(key);
    if (!owner)
        return true;
    ShortcutSettingsModel &actions = ShortcutSettingsModel::instance();
    const QAction *const action = owner.isAction() ? actions.getAction(owner.name) : nullptr;
    const QString name = action ? withoutKeyMark(action->text()) : owner.name;
    if (!UserPrompt::instance().confirm(tr("Replace existing shortcut?"), QStringLiteral("ShortcutInUse"), tr("This shortcut is already assigned to %1").arg(name), tr("Replace")))
        return false;
    if (!owner.isAction()) {
        Hotkeys::setHotkeyForQueue(owner.kind, owner.name, {});
        return true;
    }
    actions.setKeyforAction(owner.name, {});
    return actions.writeKeys();
}
