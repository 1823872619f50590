#pragma once

#include <QKeySequence>
#include <QString>

#include <functional>

class ShortcutSettingsModel;

/// Who has which key. Besides actions, the user can give keys to folders, queues and the like; no two may share one.
namespace Hotkeys {

/// What has keys of its own, each under its name.
struct Kind
{
    QString name; ///< such as "Folder"
    std::function<QString(const QKeySequence &)> ownerOf;                  ///< or nothing
    std::function<void(const QString &owner, const QKeySequence &)> setKey; ///< an empty one takes it away
    bool isEditedInPreferences = false; ///< there, both of the above speak of the copies that are edited
};
/// Replaces the one of that name.
void addKind(const Kind &kind);

struct Owner
{
    QString kind; ///< empty for an action
    QString name;
    explicit operator bool() const { return !name.isEmpty(); }
    bool isAction() const { return kind.isEmpty(); }
    bool operator==(const Owner &) const = default;
};
/// Who has a key. While the preferences are open, the keys edited there count, which the model has, and not those in force.
Owner hotkeyInUse(const QKeySequence &key, const ShortcutSettingsModel *model = nullptr);
bool isEditedInPreferences(const QString &kind);
/// Unless the owner has another one by now.
void takeKey(const Owner &owner, const QKeySequence &key);
void setHotkeyForQueue(const QString &kind, const QString &name, const QKeySequence &key);

}
