#pragma once

#include <QMultiHash>
#include <QSet>
#include <QStringList>

class QFileInfo;

/// Distinguishes the results of batches in a folder from the user's own photos: pictures contain the program's name,
/// and copies have the same content as a photo.
class BatchResults
{
public:
    /// `folders`: where the batch writes results. `moved`: where it moves photos. Both are relative to the photos'
    /// folders. "." means everything beside or below a photo. The last name may have wildcards; then only the batch
    /// itself can tell which photos it has moved there.
    BatchResults(const QStringList &folders, const QStringList &moved) : m_folders(folders), m_moved(moved) {}

    /// Looks for these folders, relative to a folder with photos.
    void lookBeside(const QString &photos);
    /// True if the file may be a result, which is then kept until all photos are known, or if the batch has moved it.
    bool mayContain(const QFileInfo &file);
    bool hasKept() const { return !m_kept.isEmpty(); }
    /// Returns the path of the next file that was kept. Empty if it is a result.
    QString nextKept();

private:
    void addPhoto(const QFileInfo &file, const QString &folder, bool isFinished = false);
    bool hasPhoto(const QFileInfo &result) const;

    const QStringList m_folders, m_moved;
    /// The existing ones of these folders. With a "/" at the end if everything below belongs to them, too.
    QSet<QString> m_written, m_movedTo, m_sortedInto;
    /// By path without extension. The value is empty, or the whole path of a picture that the program has made itself.
    QMultiHash<QString, QString> m_photos;
    QMultiHash<std::pair<qint64, qint64>, QString> m_bySizeAndDate; ///< copies keep both
    QStringList m_kept;
};
