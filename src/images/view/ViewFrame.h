#pragma once

#include "images/view/ViewTile.h"

/// The tiles that show one part of a view. It is valid once all of them are, and then always: a change makes new frames.
///
///     const AssetPtr<ViewFrame> frame = view->blockOnFrame(rect, zoom);
///     if (frame->valid())
///         for (const AssetPtr<ViewTile> &tile : frame->tiles())
///             painter.drawImage(tile->position() - rect.topLeft(), tile->image());
///
/// Its run ends with the error of a tile that failed, or NoSource.
class ViewFrame : public Asset
{
public:
    enum { NoSource = 1441 };

    /// On the GUI thread. The rectangle is of the whole picture on the screen, and may reach beyond it.
    ViewFrame(const std::shared_ptr<ViewTileList> &list, const QRect &rect);

    const std::shared_ptr<ViewTileList> list;
    const QRect rect;

    const QList<AssetPtr<ViewTile>> &tiles() const { return m_tiles; }
    /// Whether the rectangle needs just the same tiles.
    bool isCompatibleWith(const QRect &other) const;
    /// How much has to be computed to show a part of a view: 0 if all is there.
    static double cost(const QRect &rect, const ViewTileList &list);
    /// Has the tiles of the stack around the frame computed, for when the user moves on.
    void startBorder();

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("View of %1 tiles").arg(m_tiles.size()); }

private:
    TMReturnStatus finish(int error);

    QList<AssetPtr<ViewTile>> m_tiles;
    std::atomic<bool> m_valid{false};
};
