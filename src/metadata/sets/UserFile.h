#pragma once

#include <QKeySequence>
#include <QThreadPool>
#include <QTimer>

#include <functional>

class QXmlStreamReader;
class QXmlStreamWriter;

/// An XML file with one of the user's lists in the program's language, such as the keywords. It is written on a thread
/// of its own, soon after each change, and in the destructor.
///
///     UserFile file("keywords.xml", [this] { return [all = m_all](QXmlStreamWriter &xml) { ... }; });
class UserFile : public QObject
{
    Q_OBJECT
public:
    using Writer = std::function<void(QXmlStreamWriter &)>;
    /// Called on the GUI thread. Copies the data, and returns the function that writes it on another thread.
    using Snapshot = std::function<Writer()>;

    UserFile(const QString &name, Snapshot snapshot);
    ~UserFile() override;

    /// Calls `readContent` with a reader inside the outermost element. If the file can't be read, keeps it under
    /// another name, tells the user and returns false.
    bool read(const std::function<void(QXmlStreamReader &)> &readContent);
    void changed() { m_soon.start(); }
    /// Writes pending changes. Blocks until everything is on the disk.
    void flush();

    static QByteArray document(const Writer &writeContent);
    /// Reads a stored shortcut. Older files contain it in the user's language.
    static QKeySequence storedKey(const QString &text);

private:
    void write();

    const QString m_path;
    const Snapshot m_snapshot;
    QTimer m_soon;
    QThreadPool m_writer; ///< one thread, so that files are written in order
};
