#pragma once

#include <QKeySequence>
#include <QObject>

class QAction;

/// A folder of the disk that the user wants at hand.
struct FolderQueue
{
    QString name; ///< as he reads it; no two have the same
    QString path;
    QKeySequence key; ///< that shows it, or none
};

/// All of them, in the order of the folder tree, as they stand in the user's "folders.txt". Each change is stored at once.
///
///     FolderShortcuts::instance().add({path, path, {}});
class FolderShortcuts : public QObject
{
    Q_OBJECT

public:
    /// They live as long as the desk. Their keys work in the main window.
    static FolderShortcuts &instance();

    const QList<FolderQueue> &folders() const { return m_folders; }
    /// The one of that name, or null.
    const FolderQueue *find(const QString &name) const;
    // False if it can't be stored; the user is told.
    bool add(const FolderQueue &folder);
    bool remove(const QString &name);
    /// Takes it from nothing else: ask Hotkeys before.
    bool setKey(const QString &name, const QKeySequence &key);
    /// The folder has another name or place now: who knows it, or one below it, finds it there.
    void follow(const QString &from, const QString &to);
    /// Where a path leads after that.
    static QString followed(const QString &path, const QString &from, const QString &to);

signals:
    void changed();
    /// By its key: the user wants to see this folder.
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
