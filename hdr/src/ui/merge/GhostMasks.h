#pragma once

#include "EngineAdapt/ImageMasks.h"
#include "HDREngine/merge/PaintBrushCommand.h"

#include <QHash>
#include <QList>
#include <QPoint>
#include <QSize>

/// The areas of photos that the user has painted into the merge and out of it, with undo and redo of the strokes.
class GhostMasks
{
public:
    using PaintMode = HDREngine::PaintBrushCommand::PaintMode;
    using Mask = HDREngine::BaseData<const unsigned char>;

    /// Deletes all strokes and the undo history.
    void reset(int photos, const QSize &size);
    /// Replaces all strokes by masks of the areas to leave out of each photo.
    void setRemoved(const QList<HDREngine::BaseData<unsigned char>> &masks);
    bool isEmpty() const;
    /// Returns one for each photo, or an empty list if nothing is painted. Later strokes don't change returned masks.
    QList<ImageMasks> masks();
    /// Returns null masks for a photo that was added after the last reset().
    ImageMasks maskOf(int photo) const;

    void beginStroke(int photo, PaintMode mode, int size);
    /// `point`: in pixels of the photo. Does nothing if the stroke was undone or the photos have changed.
    void strokeTo(const QPoint &point);
    bool canUndo() const { return !m_done.empty(); }
    bool canRedo() const { return !m_undone.empty(); }
    void undo() { exchangeStep(m_done, m_undone); }
    void redo() { exchangeStep(m_undone, m_done); }

private:
    /// What undo or redo of a stroke restores: for each changed tile, the content of all masks.
    using Step = QHash<int, QByteArray>;

    void exchangeStep(std::vector<Step> &from, std::vector<Step> &to);
    template<class Work> void forTile(int tile, Work work) const;
    QByteArray tile(int tile) const;
    void setTile(int tile, const QByteArray &packed);
    void detach();

    std::vector<HDREngine::PaintBrushData> m_photos;
    bool m_areShared = false; ///< callers of masks() may still read the memory of the masks
    HDREngine::PaintBrushCommand m_brush;
    int m_brushSize = 0;
    std::vector<Step> m_done;
    std::vector<Step> m_undone;
};
