#pragma once

#include <QHash>
#include <QPixmap>

/// The marks on thumbnails, each drawn once for a size.
class ThumbController
{
public:
    /// `name` is that of a file in the support folder's "images", without its ending.
    const QPixmap &badge(const QString &name, int side, double ratio);

private:
    QHash<QPair<QString, int>, QPixmap> m_badges; ///< by their size on the screen
};
