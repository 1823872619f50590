#pragma once

#include <QKeySequence>
#include <QObject>

class QAction;

/// A folder of the disk that the user has bookmarked.
struct FolderQueue
{
    QString name; ///< as shown to the user; unique
    QString path;
    QKeySequence key; ///< the shortcut that shows the folder, if any
};

/// All bookmarked folders, in the order of the folder tree. Each change is stored at once in the user's "folders.txt".
///
///     FolderShortcuts::instance().add({path, path, {}});
class FolderShortcuts : public QObject
{
    Q_OBJECT

public:
    /// Exists as long as the desk. The shortcuts work in the main window.
    static FolderShortcuts &instance();

    const QList<FolderQueue> &folders() const { return m_folders; }
    /// Null if no folder has this name.
    const FolderQueue *find(const QString &name) const;
    // Return false and tell the user if the change can't be stored
    bool add(const FolderQueue &folder);
    bool remove(const QString &name);
    /// Doesn't check whether the shortcut is in use; ask Hotkeys before.
    bool setKey(const QString &name, const QKeySequence &key);
    /// Called when a folder was renamed or moved. Updates its bookmark and those of folders below, and emits
    /// folderMoved().
    void follow(const QString &from, const QString &to);
    /// Returns the path that a file or folder has after such a move.
    static QString followed(const QString &path, const QString &from, const QString &to);

signals:
    void changed();
    /// Emitted when the user presses a folder's shortcut.
    void chosen(const QString &path);
    void folderMoved(const QString &from, const QString &to);

private:
    explicit FolderShortcuts(QObject *parent);
    void loadAllQueues();
    bool saveAllQueues();
    void makeKeys();

    QList<FolderQueue> m_folders;
    QList<QAction *> m_keys;
};
