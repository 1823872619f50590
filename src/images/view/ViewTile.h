#pragma once

#include "images/view/ViewTileList.h"

#include <QImage>
#include <QPixmap>

/// A square of the screen, filled from a tile stack.
///
/// Its run ends with the error of a stack tile that failed, or with Outdated when the settings have changed.
class ViewTile : public Asset
{
public:
    ViewTile(const ViewPlacement &placement, QPoint position);

    /// Of the top left corner, in the whole picture on the screen.
    QPoint position() const { return m_position; }
    /// Null until the tile is valid.
    QImage image() const;
    /// On the GUI thread.
    QPixmap pixmap() const { return QPixmap::fromImage(image()); }

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("View tile at %1, %2").arg(m_position.x()).arg(m_position.y()); }

private:
    TMReturnStatus finish(int error, const QImage &image = {});

    const ViewPlacement m_placement;
    const QPoint m_position;
    QList<AssetPtr<StackTile>> m_inputs; // of the run
    std::atomic<bool> m_valid{false};
    QImage m_image; // under the wait list
};
