#pragma once

#include <QColor>
#include <QFont>
#include <QList>
#include <QPair>
#include <QRect>

class CSlideshowSettings;

/// Where a photo stands on a slide: in its frame, as large as the margins let it be. Without room for it all is empty.
struct SlideLayout
{
    SlideLayout() = default;
    SlideLayout(const CSlideshowSettings &settings, QSize slide, QSize photo);

    QRect pads; ///< what the margins leave
    QRect frame;
    QRect image;
};

/// A line of text on a slide.
struct CTextLayout
{
    QString text;
    QPoint origin; ///< where its baseline begins
    QFont font;
    QColor color;
};

/// The title and the metadata, by their names and values. Names end and values begin on one line. Where both stand in the same
/// place, the title comes first.
QList<CTextLayout> slideCaptions(const CSlideshowSettings &settings, const QRect &slide, const QRect &image, const QList<QPair<QString, QString>> &metadata);
