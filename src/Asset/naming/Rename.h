#pragma once

#include <QHash>
#include <QMap>
#include <QSet>
#include <QString>

#include <mutex>
#include <optional>

class ExifList;
class OptionList;

/// Creates names from the user's templates: text with tokens in square brackets, such as "[year]/[oname]_[3seq][oext]".
/// Before a token, ">" converts to upper case and "<" to lower case, and a number keeps that many characters from the
/// left. A number behind the token keeps them from the right. Counters are padded with zeros, and never cut.
///
/// There is one object, in Globals. It is thread-safe within a session. A session names one photo, with any number of
/// templates. At its end, each counter that they have used is increased by one.
///
///     Rename::Session session(*globals->renamer);
///     session->jobName = "Wedding";
///     const QString name = session->generateFilename(photo, "[jobname]_[3jobseq][ext]");
class Rename
{
public:
    struct Photo
    {
        QString file;
        const ExifList &exif;
        const OptionList &metadata;
        QString version = {};   ///< the version's name; if empty, the file's name is used
        QString extension = {}; ///< of the file that is to be written, with its dot
        bool isForFile = true;  ///< false: for display, so values are formatted as elsewhere in the program
    };

    /// The values of the tokens in the names of shots, by ShotNames::shotKey() of their files.
    using Shots = QHash<QString, QMap<QString, QString>>;

    class Session
    {
    public:
        /// A preview doesn't change the counters.
        explicit Session(Rename &renamer, bool preview = false) : m_renamer(renamer), m_preview(preview) { m_renamer.sessionStart(); }
        /// Uses the same values for a raw file and its JPEG, namely those of the first one that is named, as some
        /// cameras store a later second in the other file.
        Session(Rename &renamer, const QString &shot, Shots &named);
        ~Session();
        Q_DISABLE_COPY_MOVE(Session)

        Rename *operator->() const { return &m_renamer; }

    private:
        Rename &m_renamer;
        bool m_preview;
    };

    /// Loads the counters from the user's folder.
    Rename();
    ~Rename();

    /// Blocks until the session of another thread ends.
    void sessionStart();
    void sessionEnd(bool preview = false);

    // Can be called at any time, as these functions don't wait for sessions
    /// The next number of each counter, as of the last session.
    QMap<QString, int> counters() const;
    /// Takes effect with the next session. 0 removes a counter.
    void setCounters(const QMap<QString, int> &next);
    /// Returns the name that a photo would get, without counting. Runs in its own session, which blocks.
    QString preview(const Photo &photo, const QString &format, const QString &job, int start, bool restartsJob = false);

    // To be called within a session
    /// Returns the text of a template, which isn't safe as a file name yet.
    QString tokenize(const Photo &photo, const QString &format);
    /// Returns a file name that is valid on any disk.
    QString generateFilename(const Photo &photo, const QString &format);
    /// Returns a folder of one or more levels. Only a ".." in the template leads out of the parent, never a token.
    QString generateDirname(const Photo &photo, const QString &format);
    /// Shortens the name of a file or folder for any disk, and makes sure that it isn't hidden.
    static QString safeName(const QString &name);
    /// Matches tokens in the path of a folder. "[1]" isn't a token here, as real folders have such names.
    static const QRegularExpression &tokenOfPath();
    /// Returns a wildcard for the names that a token may become: digits for a date, otherwise "*".
    static QString wildcard(const QString &token);
    /// True if a template has a counter, such as "[3jobseq]".
    static bool counts(const QString &format);
    bool saveHash() const;
    QString jobName, queueName;
    QMap<QString, int> sequences; ///< the next number of each counter

private:
    void loadHash();
    void takeNewCounters();
    QString dealWithEverything(QString token, const Photo &photo);
    std::optional<QString> valueOf(const QString &token, const Photo &photo);
    std::optional<QString> replaceToken(const QString &token, const Photo &photo);
    QString count(const QString &counter);

    const QString m_file;
    std::mutex m_lock;
    QSet<QString> m_used, m_created; ///< counters of this session
    QMap<QString, QString> *m_shot = nullptr; ///< the tokens' values for the shot that is being named
    mutable std::mutex m_countersLock;
    QMap<QString, int> m_counters, m_newCounters;
};
