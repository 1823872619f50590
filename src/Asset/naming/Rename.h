#pragma once

#include <QHash>
#include <QMap>
#include <QSet>
#include <QString>

#include <mutex>
#include <optional>

class ExifList;
class OptionList;

/// Makes names from the user's templates: text with tokens in square brackets, such as "[year]/[oname]_[3seq][oext]". Before a
/// token, ">" and "<" ask for upper and lower case, and a number keeps so many signs from the left; a number behind it keeps them
/// from the right. Counters are filled up with zeros, and never cut.
///
/// The program has one, in Globals. Any thread may use it, within a session. A session names one photo, by as many templates as
/// it likes: at its end, each counter that they have used goes up by one.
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
        QString version = {};   ///< its name; empty: that of the file stands for it
        QString extension = {}; ///< of the file that is to be written, with its dot
        bool isForFile = true;  ///< false: people read it, so values stand there as everywhere
    };

    /// What tokens stand for in the names of shots, by ShotNames::shotKey() of their files.
    using Shots = QHash<QString, QMap<QString, QString>>;

    class Session
    {
    public:
        /// A preview leaves all counters as they are.
        explicit Session(Rename &renamer, bool preview = false) : m_renamer(renamer), m_preview(preview) { m_renamer.sessionStart(); }
        /// A raw file and its JPEG get the same numbers, and names that suit the first of them: some cameras note a later second in the other.
        Session(Rename &renamer, const QString &shot, Shots &named);
        ~Session();
        Q_DISABLE_COPY_MOVE(Session)

        Rename *operator->() const { return &m_renamer; }

    private:
        Rename &m_renamer;
        bool m_preview;
    };

    /// The counters are kept in the user's folder.
    Rename();
    ~Rename();

    /// Waits for the session of another thread to end.
    void sessionStart();
    void sessionEnd(bool preview = false);

    // At any time: these wait for no session
    /// The next number of each counter, as the last session has left them.
    QMap<QString, int> counters() const;
    /// From the next session on. 0 takes a counter away.
    void setCounters(const QMap<QString, int> &next);
    /// The name that a photo would get. Counts nothing. A session of its own.
    QString preview(const Photo &photo, const QString &format, const QString &job, int start, bool restartsJob = false);

    // Within a session
    /// The result is not yet safe for a file name.
    QString tokenize(const Photo &photo, const QString &format);
    /// A name that any disk takes.
    QString generateFilename(const Photo &photo, const QString &format);
    /// A folder, perhaps several levels. Only the user's own "..", and never what stands in a photo, leads out of one.
    QString generateDirname(const Photo &photo, const QString &format);
    /// The name of a file or folder: short enough for any disk, and never hidden.
    static QString safeName(const QString &name);
    /// Finds tokens in the path of a folder. "[1]" is none there, as folders are called so.
    static const QRegularExpression &tokenOfPath();
    /// Which names a token may become, as a wildcard: digits where it stands for a date.
    static QString wildcard(const QString &token);
    /// Whether a template has a counter, such as "[3jobseq]".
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
    QSet<QString> m_used, m_created; ///< in this session
    QMap<QString, QString> *m_shot = nullptr; ///< that it names
    mutable std::mutex m_countersLock;
    QMap<QString, int> m_counters, m_newCounters;
};
