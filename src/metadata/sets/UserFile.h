#pragma once

#include <QKeySequence>
#include <QThreadPool>
#include <QTimer>

#include <functional>

class QXmlStreamReader;
class QXmlStreamWriter;

/// A list of the user's in his language, such as his keywords, kept as an XML document. It is written by a thread of its own soon
/// after each change, and at the end.
///
///     UserFile file("keywords.xml", [this] { return [all = m_all](QXmlStreamWriter &xml) { ... }; });
class UserFile : public QObject
{
    Q_OBJECT
public:
    using Writer = std::function<void(QXmlStreamWriter &)>;
    /// Takes note, in the GUI thread, of what another thread then writes.
    using Snapshot = std::function<Writer()>;

    UserFile(const QString &name, Snapshot snapshot);
    ~UserFile() override;

    /// Hands over a reader inside the outermost element. False if there is a file that can't be understood: it is kept beside the new
    /// one, and the user is told.
    bool read(const std::function<void(QXmlStreamReader &)> &readContent);
    void changed() { m_soon.start(); }
    /// Ends once all is on the disk.
    void flush();

    static QByteArray document(const Writer &writeContent);
    /// Reads a stored shortcut. Older files have it in the user's language.
    static QKeySequence storedKey(const QString &text);

private:
    void write();

    const QString m_path;
    const Snapshot m_snapshot;
    QTimer m_soon;
    QThreadPool m_writer; ///< one after the other
};
