#pragma once

#include <QMultiHash>
#include <QSet>
#include <QStringList>

class QFileInfo;

/// Tells what batches have made of a folder's photos from the user's own photos there: pictures name the program, and copies are the same as a photo.
class BatchResults
{
public:
    /// The folders into which the batch writes, and into which it moves photos, as paths from those of the photos. The last name may have wildcards:
    /// then only the batch can tell which photos it has moved there.
    /// "." stands for all that lies beside or below its photo.
    BatchResults(const QStringList &folders, const QStringList &moved) : m_folders(folders), m_moved(moved) {}

    /// Looks for those folders beside a folder with photos.
    void lookBeside(const QString &photos);
    /// Whether the file may be a result, which is kept until all photos are known, or was moved.
    bool mayContain(const QFileInfo &file);
    bool hasKept() const { return !m_kept.isEmpty(); }
    /// The path of the next file that was kept; empty if it is a result.
    QString nextKept();

private:
    void addPhoto(const QFileInfo &file, const QString &folder, bool isFinished = false);
    bool hasPhoto(const QFileInfo &result) const;

    const QStringList m_folders, m_moved;
    QSet<QString> m_written, m_movedTo, m_sortedInto; ///< of these folders, those that are there; with a "/" if all below belongs to them
    QMultiHash<QString, QString> m_photos; ///< by path without ending: nothing, or the whole path of a picture that the program has made itself
    QMultiHash<std::pair<qint64, qint64>, QString> m_bySizeAndDate; ///< copies keep both
    QStringList m_kept;
};
