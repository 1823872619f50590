#pragma once

#include "EngineAdapt/ImageMasks.h"
#include "HDREngine/merge/PaintBrushCommand.h"

#include <QHash>
#include <QList>
#include <QPoint>
#include <QSize>

/// What the user has painted into the photos of a merge and out of it, stroke by stroke, and the way back.
class GhostMasks
{
public:
    using PaintMode = HDREngine::PaintBrushCommand::PaintMode;
    using Mask = HDREngine::BaseData<const unsigned char>;

    /// Nothing is painted, and nothing can be undone.
    void reset(int photos, const QSize &size);
    /// Instead of all that was painted: what to leave out of each photo.
    void setRemoved(const QList<HDREngine::BaseData<unsigned char>> &masks);
    bool isEmpty() const;
    /// One for each photo, or none when nothing is painted. Later strokes don't change them.
    QList<ImageMasks> masks();
    /// Nothing for a photo that has come since the last reset().
    ImageMasks maskOf(int photo) const;

    void beginStroke(int photo, PaintMode mode, int size);
    /// In pixels of the photo. Does nothing once the stroke has been undone or the photos have changed.
    void strokeTo(const QPoint &point);
    bool canUndo() const { return !m_done.empty(); }
    bool canRedo() const { return !m_undone.empty(); }
    void undo() { turnBack(m_done, m_undone); }
    void redo() { turnBack(m_undone, m_done); }

private:
    /// The other side of a stroke: by tile, what stands there in all masks.
    using Step = QHash<int, QByteArray>;

    void turnBack(std::vector<Step> &from, std::vector<Step> &to);
    template<class Work> void forTile(int tile, Work work) const;
    QByteArray tile(int tile) const;
    void setTile(int tile, const QByteArray &packed);
    void makeOwn();

    std::vector<HDREngine::PaintBrushData> m_photos;
    bool m_areShared = false; ///< others read the masks' memory
    HDREngine::PaintBrushCommand m_brush;
    int m_brushSize = 0;
    std::vector<Step> m_done;
    std::vector<Step> m_undone;
};
