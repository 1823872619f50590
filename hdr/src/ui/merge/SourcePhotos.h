#pragma once

#include "ui/merge/ImageLoader.h"
#include "ui/view/PhaseImage.h"

#include <QAbstractListModel>

class ProgressDelegate;

/// The exposures on the merge or split page, in the order of the strip, which shows this model. Use it in the GUI thread;
/// tasks get the phases and bring their pixels back where these are parked.
class SourcePhotos : public QAbstractListModel
{
    Q_OBJECT
public:
    using Phase = std::shared_ptr<const PhaseImage>;

    using QAbstractListModel::QAbstractListModel;

    int count() const { return int(m_photos.size()); }
    /// What is merged and shown: all aligned, or all as they were loaded.
    Phase at(int index) const;
    QList<Phase> all() const;
    /// As they were loaded.
    QList<Phase> sources() const;
    /// In a merge all have one format and size.
    bool accepts(const HDRImage &image) const;

    /// Among the others by its brightness, the darkest first.
    void insertSource(const LoadedPhoto &photo);
    /// In their order, instead of those that are there.
    void replace(const QList<LoadedPhoto> &photos);
    void removeSource(int index);

    bool isAligned() const { return !m_photos.isEmpty() && m_photos[0].aligned; }
    void setAligned(const QList<HDRImage> &images);
    void revertAlignment();

    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : count(); }
    QVariant data(const QModelIndex &index, int role) const override;

    /// Writes pixels into the scratch file, until somebody needs them: in a task.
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
