#pragma once

#include <QImage>

/// The position and colours of a text in a picture, found by comparing it with the same picture without the text. The
/// shapes of letters differ between machines, but not the position, size and colours of a text.
struct Ink
{
    Ink(const QImage &with, const QImage &without)
    {
        for (int y = 0; y < with.height(); ++y)
            for (int x = 0; x < with.width(); ++x)
                if (const QRgb pixel = with.pixel(x, y); pixel != without.pixel(x, y)) {
                    place |= QRect(x, y, 1, 1);
                    brightest = std::max(brightest, qGray(pixel));
                    darkest = std::min(darkest, qGray(pixel));
                }
    }

    /// True if each edge is at most `tolerance` pixels from the expected one.
    bool isIn(const QRect &expected, int tolerance) const
    {
        const auto isNear = [=](int a, int b) { return std::abs(a - b) <= tolerance; };
        return isNear(place.left(), expected.left()) && isNear(place.top(), expected.top()) && isNear(place.right(), expected.right())
            && isNear(place.bottom(), expected.bottom());
    }

    QString text() const { return QStringLiteral("%1, %2, %3 x %4").arg(place.x()).arg(place.y()).arg(place.width()).arg(place.height()); }

    QRect place;
    int brightest = 0, darkest = 255;
};
