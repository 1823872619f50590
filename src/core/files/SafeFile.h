#pragma once

#include <QFile>

#include <functional>

/// The one way to write a file that people care about. It is written under another name beside the target, checked, and
/// renamed over it by commit(): a crash, a full disk or an early return leaves the old file as it was. What killed writes have left
/// in a folder goes after a day.
///
/// It reads and seeks like any QFile, so encoders that go back and forth can write straight into it. A failed write is
/// remembered: callers need only look at commit().
///
/// It takes the place of a link: in a folder from somebody else that may lead to any file of the user's. Where the user may have made one on
/// purpose, pass what behindLinks() answers.
class SafeFile : public QFile
{
public:
    explicit SafeFile(const QString &target);
    ~SafeFile() override;

    /// Always opens for reading and writing; the folder must exist.
    bool open(OpenMode mode = ReadWrite) override;
    bool flush() { return check(QFile::flush()); }
    bool seek(qint64 position) override;
    void close() override;

    /// Puts the file in place. After a false the target is as before and problem() says why.
    bool commit() { return commit({}); }
    /// The same, but `mayReplace` is asked once the files have been exchanged: `old` is where the former one lies then, empty if there was none. After a
    /// no, all is as before, and problem() is empty. Where the disk can't exchange files, it is asked just before.
    bool commit(const std::function<bool(const QString &old)> &mayReplace);
    /// Puts it in place under another name in the folder, which was free only now.
    bool commitAs(const QString &target);
    /// Gives up what was written.
    void cancel();

    QString target() const { return m_target; }
    QString problem() const { return m_problem; }
    bool diskWasFull() const { return m_diskFull; }

    /// The whole of a small file at once.
    static bool write(const QString &target, const QByteArray &content, QString *problem = nullptr);
    using QFile::write;
    /// The same in the user's own folder, whose files may be links to where he keeps them: these stay.
    static bool writeSettings(const QString &path, const QByteArray &content, QString *problem = nullptr);
    /// The file that is meant by a link, or the path itself.
    static QString behindLinks(const QString &path);
    /// Deletes at once what earlier runs of the program were writing when they were killed. Only for folders in which no other
    /// running program writes. Takes no time when called again.
    static void removeLeftovers(const QString &folder);

protected:
    qint64 writeData(const char *data, qint64 length) override;

private:
    bool check(bool succeeded);

    QString m_target;
    QString m_problem;
    bool m_failed = false;
    bool m_diskFull = false;
    bool m_pending = false;
};
