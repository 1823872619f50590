#pragma once

#include <QFile>

#include <functional>

/// Use this class to write all files that matter. It writes to a temporary file beside the target. commit() checks that
/// file and renames it to the target, so a crash, a full disk or an early return leaves the old file unchanged.
/// Temporary files of killed processes are deleted after a day.
///
/// SafeFile can be read and positioned like any QFile, so encoders that move back and forth can write to it directly.
/// It remembers a failed write: callers only have to check the result of commit().
///
/// If the target is a symbolic link, commit() replaces the link, because in a folder from another person it may lead to
/// any of the user's files. Where the user may have created the link on purpose, pass the result of behindLinks().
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

    /// Replaces the target. If this returns false, the target is unchanged and problem() returns the reason.
    bool commit() { return commit({}); }
    /// Like commit(), but calls `mayReplace` after exchanging the two files. `old` is the path of the former target
    /// then, or empty if there was none. If `mayReplace` returns false, the target is restored and problem() is empty.
    /// If the disk can't exchange files, `mayReplace` is called just before the target is replaced.
    bool commit(const std::function<bool(const QString &old)> &mayReplace);
    /// Like commit(), but with another name in the same folder, for callers that choose it only now.
    bool commitAs(const QString &target);
    /// Deletes the temporary file. The target stays unchanged.
    void cancel();

    QString target() const { return m_target; }
    QString problem() const { return m_problem; }
    bool diskWasFull() const { return m_diskFull; }

    /// Writes a small file at once.
    static bool write(const QString &target, const QByteArray &content, QString *problem = nullptr);
    using QFile::write;
    /// Like write(), for files in the user's own folder. If the user has replaced one by a link, writes to its target.
    static bool writeSettings(const QString &path, const QByteArray &content, QString *problem = nullptr);
    /// Returns the target of a symbolic link. Returns the path itself if it isn't a link, or a dead one.
    static QString behindLinks(const QString &path);
    /// Deletes temporary files at once that earlier runs of the program have left because they were killed. Only for
    /// folders to which no other running program writes. Repeated calls cost nothing.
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
