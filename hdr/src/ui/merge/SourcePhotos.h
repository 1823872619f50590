#pragma once

#include "ui/merge/ImageLoader.h"
#include "ui/view/PhaseImage.h"

#include <QAbstractListModel>

class ProgressDelegate;

/// The exposures on the merge or split page, as the model of the strip. GUI thread only. Tasks get the phases, and read
/// their pixels back if they are parked.
class SourcePhotos : public QAbstractListModel
{
    Q_OBJECT
public:
    using Phase = std::shared_ptr<const PhaseImage>;

    using QAbstractListModel::QAbstractListModel;

    int count() const { return int(m_photos.size()); }
    /// Returns photos as they are merged and shown: either all aligned, or all as loaded.
    Phase at(int index) const;
    QList<Phase> all() const;
    /// Returns the photos as loaded.
    QList<Phase> sources() const;
    /// True if the image can be merged with the others, which needs the same format and size.
    bool accepts(const HDRImage &image) const;

    /// Inserts the photo by its brightness, the darkest first.
    void insertSource(const LoadedPhoto &photo);
    /// Replaces all photos, and keeps the order of the new ones.
    void replace(const QList<LoadedPhoto> &photos);
    void removeSource(int index);

    bool isAligned() const { return !m_photos.isEmpty() && m_photos[0].aligned; }
    void setAligned(const QList<HDRImage> &images);
    void revertAlignment();

    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : count(); }
    QVariant data(const QModelIndex &index, int role) const override;

    /// Parks the pixels in the scratch file until they are needed again. Call it in a task.
    static void park(const QList<Phase> &phases, ProgressDelegate &task);
    static QList<HDRImage> getHDRImages(const QList<Phase> &phases, const ProgressDelegate &task);

private:
    struct Photo
    {
        explicit Photo(const LoadedPhoto &loaded);
        Phase source;
        Phase aligned;
        QImage thumbnail;
    };
    QList<Photo> m_photos;
};
