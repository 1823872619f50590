#pragma once

#include <QMap>
#include <QSet>
#include <QString>

#include <mutex>
#include <optional>

class ExifList;
class OptionList;

/// Makes names from the user's templates: text with tokens in square brackets, such as "[year]/[oname]_[3seq][oext]". Before a
/// token, ">" and "<" ask for upper and lower case, and a number keeps so many signs from the left; a number behind it keeps them
/// from the right. Counters are filled up with zeros.
///
/// The program has one, in Globals. Any thread may use it, within a session. A session names one photo, by as many templates as
/// it likes: at its end, each counter that they have used goes up by one.
class Rename
{
public:
    struct Photo
    {
        QString file;
        const ExifList &exif;
        const OptionList &metadata;
    };

    /// The counters are kept in the user's folder.
    Rename();
    ~Rename();

    /// Waits for the session of another thread to end.
    void sessionStart();
    void sessionEnd();

    // Within a session
    /// The result is not yet safe for a file name.
    QString tokenize(const Photo &photo, const QString &format);
    bool saveHash() const;
    QString jobName;
    QMap<QString, int> sequences; ///< the next number of each counter

private:
    void loadHash();
    QString dealWithEverything(QString token, const Photo &photo);
    std::optional<QString> replaceToken(const QString &token, const Photo &photo);
    QString count(const QString &counter);

    const QString m_file;
    std::mutex m_lock;
    QSet<QString> m_used; ///< in this session
};
