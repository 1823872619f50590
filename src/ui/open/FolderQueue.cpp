#include "ui/open/FolderQueue.h"

#include "core/application/UserPrompt.h"
#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"
#include "ui/desk/Desk.h"
#include "ui/shortcuts/Hotkeys.h"

#include <QPointer>

static const QString fieldSeparator = QStringLiteral("|||");

static QString foldersFile() { return globals->userHome + QLatin1String("/folders.txt"); }

FolderShortcuts &FolderShortcuts::instance()
{
    static QPointer<FolderShortcuts> s_all;
    if (!s_all)
        s_all = new FolderShortcuts(&Desk::instance().views);
    return *s_all;
}

FolderShortcuts::FolderShortcuts(QObject *parent)
    : QObject(parent)
{
    loadAllQueues();
    makeKeys();
    Hotkeys::addKind({QStringLiteral("Folder"),
                      [](const QKeySequence &key) {
                          const QList<FolderQueue> &all = instance().m_folders;
                          const auto owner = std::ranges::find(all, key, &FolderQueue::key);
                          return owner == all.end() ? QString() : owner->name;
                      },
                      [](const QString &name, const QKeySequence &key) { instance().setKey(name, key); }});
}

const FolderQueue *FolderShortcuts::find(const QString &name) const
{
    const auto folder = std::ranges::find(m_folders, name, &FolderQueue::name);
    return folder == m_folders.end() ? nullptr : &*folder;
}

bool FolderShortcuts::add(const FolderQueue &folder)
{
    const auto canStand = [](const QString &text) { return !text.trimmed().isEmpty() && !text.contains(fieldSeparator) && !text.contains(u'\n') && !text.contains(u'\r'); };
    if (!canStand(folder.name) || !canStand(folder.path)) {
        UserPrompt::instance().warn(tr("Folder Shortcuts"), tr("A folder with such a name can't have a shortcut: %1").arg(folder.path.simplified()));
        return false;
    }
    m_folders.removeIf([&](const FolderQueue &other) { return other.name == folder.name; });
    m_folders.append(folder);
    return saveAllQueues();
}

bool FolderShortcuts::remove(const QString &name)
{
    return !m_folders.removeIf([&](const FolderQueue &folder) { return folder.name == name; }) || saveAllQueues();
}

bool FolderShortcuts::setKey(const QString &name, const QKeySequence &key)
{
    for (FolderQueue &folder : m_folders) {
        if (folder.name == name)
            folder.key = key;
    }
    return saveAllQueues();
}

QString FolderShortcuts::followed(const QString &path, const QString &from, const QString &to)
{
    return path == from || path.startsWith(from + u'/') ? to + path.mid(from.size()) : path;
}

void FolderShortcuts::follow(const QString &from, const QString &to)
{
    bool isAnyMoved = false;
    for (FolderQueue &folder : m_folders) {
        isAnyMoved |= followed(folder.path, from, to) != folder.path;
        if (folder.name == folder.path)
            folder.name = followed(folder.name, from, to);
        folder.path = followed(folder.path, from, to);
    }
    if (isAnyMoved)
        saveAllQueues();
    emit folderMoved(from, to);
}

/// Uses QAction, not QShortcut, which would have to know the window.
void FolderShortcuts::makeKeys()
{
    qDeleteAll(std::exchange(m_keys, {}));
    for (const FolderQueue &folder : std::as_const(m_folders)) {
        if (folder.key.isEmpty())
            continue;
        auto *const action = new QAction(folder.name, this);
        action->setShortcut(folder.key);
        action->setShortcutContext(Qt::ApplicationShortcut);
        connect(action, &QAction::triggered, this, [this, path = folder.path] { emit chosen(path); });
        Desk::instance().actions.add(action, ActionTable::OfTheWindowOnly);
        m_keys += action;
    }
}

// --- The file: a line for each folder, with path, name and key

void FolderShortcuts::loadAllQueues()
{
    QFile file(foldersFile());
    if (!file.open(QIODevice::ReadOnly))
        return;
    for (const QString &line : QString::fromUtf8(file.readAll()).split(u'\n')) {
        const QStringList fields = line.split(fieldSeparator);
        if (fields.size() != 3 || fields[0].trimmed().isEmpty() || fields[1].trimmed().isEmpty() || find(fields[1].trimmed()))
            continue;
        QKeySequence key = QKeySequence::fromString(fields[2].trimmed(), QKeySequence::PortableText);
        if (!key.isEmpty() && key[0].key() == Qt::Key_unknown)
            key = QKeySequence::fromString(fields[2].trimmed(), QKeySequence::NativeText); // in older files
        // If two folders had the same shortcut, it would work for neither
        const bool isTaken = std::ranges::find(m_folders, key, &FolderQueue::key) != m_folders.end();
        m_folders.append({fields[1].trimmed(), fields[0].trimmed(), key.isEmpty() || key[0].key() == Qt::Key_unknown || isTaken ? QKeySequence() : key});
    }
}

bool FolderShortcuts::saveAllQueues()
{
    makeKeys();
    emit changed();
    QString text, problem;
    for (const FolderQueue &folder : std::as_const(m_folders))
        text += folder.path + fieldSeparator + folder.name + fieldSeparator + folder.key.toString(QKeySequence::PortableText) + u'\n';
    if (SafeFile::writeSettings(foldersFile(), text.toUtf8(), &problem))
        return true;
    UserPrompt::instance().warn(tr("Folder Shortcuts"), tr("The folder shortcuts could not be saved: %1").arg(problem));
    return false;
}
