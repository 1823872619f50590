#include "ui/merge/SourcePhotos.h"

#include "base/ProgressDelegate.h"

namespace {

enum SourcePhase : unsigned { Loaded, Aligned };

}

SourcePhotos::Photo::Photo(const LoadedPhoto &loaded)
    : source(std::make_shared<PhaseImage>(loaded.image, Loaded)), thumbnail(loaded.thumbnail)
{
}

SourcePhotos::Phase SourcePhotos::at(int index) const
{
    const Photo &photo = m_photos[index];
    return photo.aligned ? photo.aligned : photo.source;
}

QList<SourcePhotos::Phase> SourcePhotos::all() const
{
    QList<Phase> phases;
    for (int i = 0; i < count(); ++i)
        phases << at(i);
    return phases;
}

QList<SourcePhotos::Phase> SourcePhotos::sources() const
{
    QList<Phase> phases;
    for (const Photo &photo : m_photos)
        phases << photo.source;
    return phases;
}

bool SourcePhotos::accepts(const HDRImage &image) const
{
    if (m_photos.isEmpty())
        return true;
    const HDRBaseImage &first = m_photos[0].source->attributes();
    return image.format() == first.format() && image.imageSize() == first.imageSize();
}

void SourcePhotos::insertSource(const LoadedPhoto &photo)
{
    const auto brighter = std::find_if(m_photos.begin(), m_photos.end(), [&](const Photo &other) {
        return other.source->attributes().brightnessMean() > photo.image.brightnessMean();
    });
    const int index = int(brighter - m_photos.begin());
    beginInsertRows({}, index, index);
    m_photos.insert(index, Photo(photo));
    endInsertRows();
}

void SourcePhotos::replace(const QList<LoadedPhoto> &photos)
{
    beginResetModel();
    m_photos.clear();
    for (const LoadedPhoto &photo : photos)
        m_photos << Photo(photo);
    endResetModel();
}

void SourcePhotos::removeSource(int index)
{
    beginRemoveRows({}, index, index);
    m_photos.removeAt(index);
    endRemoveRows();
}

void SourcePhotos::setAligned(const QList<HDRImage> &images)
{
    for (int i = 0; i < count(); ++i)
        m_photos[i].aligned = std::make_shared<PhaseImage>(images[i], Aligned);
}

void SourcePhotos::revertAlignment()
{
    for (Photo &photo : m_photos)
        photo.aligned.reset();
}

QVariant SourcePhotos::data(const QModelIndex &index, int role) const
{
    return role == Qt::DecorationRole ? m_photos[index.row()].thumbnail : QVariant();
}

void SourcePhotos::park(const QList<Phase> &phases, ProgressDelegate &task)
{
    for (const Phase &phase : phases) {
        task.throwIfCancelled();
        HDRPixels(phase->pixels).store();
    }
}

QList<HDRImage> SourcePhotos::getHDRImages(const QList<Phase> &phases, const ProgressDelegate &task)
{
    QList<HDRImage> images;
    for (const Phase &phase : phases) {
        task.throwIfCancelled();
        images << phase->image();
    }
    return images;
}
