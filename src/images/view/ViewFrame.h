#pragma once

#include "images/view/ViewTile.h"

/// The tiles that show one part of a view. Valid when all of them are, and then always, because changes create new
/// frames.
///
///     const AssetPtr<ViewFrame> frame = view->blockOnFrame(rect, zoom);
///     if (frame->valid())
///         for (const AssetPtr<ViewTile> &tile : frame->tiles())
///             painter.drawImage(tile->position() - rect.topLeft(), tile->image());
///
/// If a tile fails, the run ends with its error. Without a source, it ends with NoSource.
class ViewFrame : public Asset
{
public:
    enum { NoSource = 1441 };

    /// GUI thread only. `rect` is relative to the whole picture on the screen, and may extend beyond it.
    ViewFrame(const std::shared_ptr<ViewTileList> &list, const QRect &rect);

    const std::shared_ptr<ViewTileList> list;
    const QRect rect;

    const QList<AssetPtr<ViewTile>> &tiles() const { return m_tiles; }
    /// True if this rectangle needs exactly the same tiles.
    bool isCompatibleWith(const QRect &other) const;
    /// Returns how much has to be computed to show a part of a view, or 0 if everything is available.
    static double cost(const QRect &rect, const ViewTileList &list);
    /// Starts to compute the stack's tiles around the frame, in case the user moves there.
    void startBorder();

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("View of %1 tiles").arg(m_tiles.size()); }

private:
    TMReturnStatus finish(int error);

    QList<AssetPtr<ViewTile>> m_tiles;
    std::atomic<bool> m_valid{false};
};
