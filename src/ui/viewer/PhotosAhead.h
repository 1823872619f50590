#pragma once

#include "images/view/LoadedPhoto.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QHash>
#include <QTimer>

class ViewImage;

/// Prepares the photos beside the one that is shown: the user's next step leads there. They are loaded at once, and computed when he
/// rests.
class PhotosAhead : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    PhotosAhead();
    ~PhotosAhead() override;

    /// The neighbours of that entry of the browser, to be shown fitted into so many pixels of the screen. To be called while the photo
    /// that was shown before is still held: so its pictures stay for the way back.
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

    QHash<DbID, Photo> m_photos; ///< with the shown one
    DbID m_shown;
    QSize m_screen;
    QTimer m_rest;
};
