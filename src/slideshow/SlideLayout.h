#pragma once

#include <QColor>
#include <QFont>
#include <QList>
#include <QPair>
#include <QRect>

class CSlideshowSettings;

/// The place of a photo and its frame on a slide: centred, and as large as the margins allow. `frame` and `image` are
/// empty if there is no room.
struct SlideLayout
{
    SlideLayout() = default;
    SlideLayout(const CSlideshowSettings &settings, QSize slide, QSize photo);

    QRect pads; ///< the slide without its margins
    QRect frame;
    QRect image;
};

/// A line of text on a slide.
struct CTextLayout
{
    QString text;
    QPoint origin; ///< start of the baseline
    QFont font;
    QColor color;
};

/// Returns the lines of the title and the metadata. `metadata`: names and values, which are aligned where the names end
/// and the values begin. If both have the same position, the title comes first.
QList<CTextLayout> slideCaptions(const CSlideshowSettings &settings, const QRect &slide, const QRect &image, const QList<QPair<QString, QString>> &metadata);
