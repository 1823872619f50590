#pragma once

#include <QFileInfo>
#include <QKeySequence>
#include <QMap>
#include <QObject>

class BSettings;

/// A batch or print queue that photos can be sent to: a preset with its own file, and a list of photos to process.
/// Folders in lists of queues are of this class, too. GUI thread only. QueueHub knows all queues.
class Queue : public QObject
{
    Q_OBJECT

public:
    /// Creates a queue of the same kind from a file. Null after a failure, which the log and the status bar show.
    using Loader = Queue *(*)(const QString &file);

    ~Queue() override;

    /// The name in the language of the user interface.
    virtual QString name() const;
    /// Sets the name for all languages.
    virtual void setName(const QString &name);
    /// True if this is the queue's name in any language.
    bool hasName(const QString &name) const { return m_names.values().contains(name); }

    virtual bool saveQueue() = 0;
    virtual Loader loader() const { return nullptr; }

    virtual int totalCount() const = 0;     ///< waiting photos
    virtual int activeCount() const = 0;    ///< photos that are being processed
    virtual int completedCount() const = 0; ///< photos that are done since the queue was last empty
    /// True if the queue has photos or expects some, so that it mustn't be deleted.
    virtual bool isInUse() const { return totalCount() > 0 || activeCount() > 0; }

    /// Empty if the queue has no file yet.
    QString filePath() const { return m_filePath; }
    void setFilePath(const QString &path) { m_filePath = path; }
    /// Returns the path for a new queue of this kind with that name.
    virtual QString fileFor(const QString &) const { return {}; }
    /// Returns the path of a queue's file in the user's folder, with a safe form of the name.
    static QString buildFilename(const QString &folder, const QString &name, const QString &extension);

    QKeySequence hotkey;
    int shortcutId = -1; ///< of its shortcut

protected:
    Queue() = default;
    template<class Kind> static Kind *load(const QString &file)
    {
        auto queue = std::make_unique<Kind>(QFileInfo(file).completeBaseName());
        if (!queue->read(file))
            return nullptr;
        queue->setFilePath(file);
        return queue.release();
    }

    // The part of the file that all kinds of queues have. Its group has to be open.
    static constexpr int s_version = 1;
    void readHead(BSettings &file);
    void writeHead(BSettings &file) const;
    /// Tells the user that a file isn't used. `text`: the message, with %1 for the queue's name.
    static void refuse(const QString &file, const QString &text);

private:
    QMap<QString, QString> m_names; ///< by language; "" for all
    QString m_filePath;
};
