#pragma once

#include <QHash>
#include <QPixmap>

/// Draws the marks on thumbnails, and caches them for each size.
class ThumbController
{
public:
    /// `name`: of a file "images/NAME.svg" in the support folder. `ratio`: device pixels per logical pixel.
    const QPixmap &badge(const QString &name, int side, double ratio);

private:
    QHash<QPair<QString, int>, QPixmap> m_badges; ///< by name and size in device pixels
};
