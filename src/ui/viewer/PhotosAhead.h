#pragma once

#include "images/view/LoadedPhoto.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QHash>
#include <QTimer>

class ViewImage;

/// Prepares the photos before and after the shown one, as the user will probably go to one of them. They are loaded at
/// once, and computed when the user pauses.
class PhotosAhead : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    PhotosAhead();
    ~PhotosAhead() override;

    /// Prepares the neighbours of an entry of the browser, to be fitted into `screen` device pixels. Call it while the
    /// previously shown photo is still held, so that its pictures are kept in case the user goes back.
    void prepare(const HID &shown, QSize screen);

private:
    struct Photo
    {
        AssetPtr<LoadedPhoto> photo;
        ViewImage *picture = nullptr;
    };
    void drop(Photo &photo);
    void compute(Photo &photo) const;
    void computeAll();

    QHash<DbID, Photo> m_photos; ///< includes the shown photo
    DbID m_shown;
    QSize m_screen;
    QTimer m_rest;
};
