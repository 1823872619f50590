#pragma once

#include "images/view/ViewTileList.h"

#include <QImage>
#include <QPixmap>

/// A square of the screen, drawn from a tile stack.
///
/// If a tile of the stack fails, the run ends with its error. If the settings have changed, it ends with Outdated.
class ViewTile : public Asset
{
public:
    ViewTile(const ViewPlacement &placement, QPoint position);

    /// The position of the top left corner in the whole picture on the screen.
    QPoint position() const { return m_position; }
    /// Null until the tile is valid.
    QImage image() const;
    /// GUI thread only.
    QPixmap pixmap() const { return QPixmap::fromImage(image()); }

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("View tile at %1, %2").arg(m_position.x()).arg(m_position.y()); }

private:
    TMReturnStatus finish(int error, const QImage &image = {});

    const ViewPlacement m_placement;
    const QPoint m_position;
    QList<AssetPtr<StackTile>> m_inputs; // used by the run
    std::atomic<bool> m_valid{false};
    QImage m_image; // protected by the wait list
};
