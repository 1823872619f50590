#pragma once

#include <QFileInfo>
#include <QKeySequence>
#include <QMap>
#include <QObject>

class BSettings;

/// What photos can be sent to: a batch or print queue, which is a preset with a file of its own and a list of photos on their
/// way. Folders in lists of queues are such, too. Queues belong to the GUI thread; QueueHub knows them all.
class Queue : public QObject
{
    Q_OBJECT

public:
    /// Makes a queue of the same kind from a file; null if that can't be done, which the log and the status bar then say.
    using Loader = Queue *(*)(const QString &file);

    ~Queue() override;

    /// In the language of the interface.
    virtual QString name() const;
    /// For all languages.
    virtual void setName(const QString &name);
    /// In any language.
    bool hasName(const QString &name) const { return m_names.values().contains(name); }

    virtual bool saveQueue() = 0;
    virtual Loader loader() const { return nullptr; }

    virtual int totalCount() const = 0;     ///< photos that wait
    virtual int activeCount() const = 0;    ///< in work
    virtual int completedCount() const = 0; ///< done since the queue was last empty
    /// It has work to do, or will have some, so it has to stay.
    virtual bool isInUse() const { return totalCount() > 0 || activeCount() > 0; }

    /// Empty: it has no file yet.
    QString filePath() const { return m_filePath; }
    void setFilePath(const QString &path) { m_filePath = path; }
    /// For a new queue of this kind and that name.
    virtual QString fileFor(const QString &) const { return {}; }
    /// The name as a file's, below the user's folder.
    static QString buildFilename(const QString &folder, const QString &name, const QString &extension);

    QKeySequence hotkey;
    int shortcutId = -1; ///< of the shortcut made for it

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

    // The part of a queue's file that all kinds have; its group is open.
    static constexpr int s_version = 1;
    void readHead(BSettings &file);
    void writeHead(BSettings &file) const;
    /// Says that a file is left alone. `text` has %1 for the queue's name.
    static void refuse(const QString &file, const QString &text);

private:
    QMap<QString, QString> m_names; ///< by language; "" for all
    QString m_filePath;
};
