#pragma once

#include <QMultiHash>
#include <QSet>
#include <QStringList>

#include <vector>

class QFileInfo;

/// Tells the files that a batch has made beside photos from the user's own photos in the same folders.
class BatchResults
{
public:
    /// The folders into which the batch writes, and into which it moves photos, as paths from those of the photos. The last name may have wildcards.
    BatchResults(const QStringList &folders, const QStringList &moved) : m_folders(folders), m_moved(moved) {}

    /// Whether a batch has developed the picture, or it is none. `ends` is what endsOfFile() says.
    static bool isMade(const QString &path, const QByteArray &ends);
    void lookBeside(const QString &photos);
    /// Whether it is a picture that this program has developed, the copy of a photo, or no photo at all. Reads the file, if it lies in such a folder.
    bool contain(const QFileInfo &file);

private:
    bool isMadeOfNeighbour(const QFileInfo &file);

    struct Photos
    {
        QString results; ///< a folder in which something may have been made of them
        bool areMoved = false; ///< to there: so nothing in it is left to do
        bool areGone = false; ///< none are left: so only what names the program was made of them, the rest is the user's
        QMultiHash<qint64, QString> bySize; ///< those that nobody had to compare yet
        QSet<QByteArray> compared;
    };

    const QStringList m_folders, m_moved;
    std::vector<Photos> m_photos;
    QString m_folder; ///< whose photos are the neighbours, by their names without endings
    QMultiHash<QString, QString> m_neighbours;
};
