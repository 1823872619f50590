#pragma once

#include <QPoint>
#include <QSize>

/// What the regions of the heal and clone tools have besides their shape: where the pixels come from.
class ICloneRegion
{
public:
    enum eCompositionMode { Clone, Heal };

    virtual ~ICloneRegion() = default;

    /// Source minus target, in pixels of the full picture.
    QPoint offset() const { return m_offset; }
    void setOffset(QPoint offset) { m_offset = offset; }
    eCompositionMode compositionMode() const { return m_compositionMode; }
    virtual void setCompositionMode(eCompositionMode mode) { m_compositionMode = mode; }
    /// Moves the region to its source and takes the pixels from where it was. Healing has no source.
    virtual void swapOffset() = 0;
    /// A region that has become larger would copy itself: its source moves on in its direction, as far as the photo goes.
    virtual void keepSourceApart(QSize photo) = 0;

protected:
    explicit ICloneRegion(QPoint offset) : m_offset(offset) {}
    ICloneRegion(const ICloneRegion &) = default;

    QPoint m_offset;
    eCompositionMode m_compositionMode = Clone;
};
