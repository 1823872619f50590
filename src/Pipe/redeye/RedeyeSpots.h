#pragma once

#include <QList>
#include <QRect>
#include <QString>
#include <QTransform>

/// A spot that the user has marked as a red eye, in pixels of a certain picture.
struct RedeyeRect
{
    RedeyeRect(double x, double y, float radius);

    double x, y;
    float radius;
    QRect bounds;

    /// Reads spots from the text in the settings: "radius,x,y;" for each, relative to the picture's width, width and
    /// height. Skips spots that are invalid, smaller than a pixel, or larger than the picture.
    static QList<RedeyeRect> read(const QString &track, QSize picture);
    QString toText(QSize picture) const;
};

/// Converts a list of spots for a picture that was made from theirs.
class RedeyeTrackTrans
{
public:
    RedeyeTrackTrans(const QString &track, QSize size) : m_track(track), m_size(size) {}

    void transToNewTrack(QSize newSize, QString &out) const;
    QString inPicture(QSize newSize) const
    {
        QString track;
        transToNewTrack(newSize, track);
        return track;
    }

protected:
    ~RedeyeTrackTrans() = default;
    virtual void transRect(RedeyeRect &) const {}

private:
    const QString m_track;
    const QSize m_size;
};

class RedeyeTrackTransForCrop : public RedeyeTrackTrans
{
public:
    RedeyeTrackTransForCrop(const QString &track, QSize size, const QRect &crop) : RedeyeTrackTrans(track, size), m_crop(crop) {}

protected:
    void transRect(RedeyeRect &spot) const override
    {
        spot.x -= m_crop.left();
        spot.y -= m_crop.top();
    }

private:
    const QRect m_crop;
};

/// For a rotated picture.
class RedeyeTrackTransForStra : public RedeyeTrackTrans
{
public:
    RedeyeTrackTransForStra(const QString &track, QSize size, const QTransform &transform) : RedeyeTrackTrans(track, size), m_transform(transform) {}

protected:
    void transRect(RedeyeRect &spot) const override { m_transform.map(spot.x, spot.y, &spot.x, &spot.y); }

private:
    const QTransform m_transform;
};
