#pragma once

#include <QPoint>
#include <QSize>

/// A region of the heal and clone tools. When cloning, it copies its pixels from a source. Healing has no source.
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
    /// Moves the region to its source, and takes the pixels from its old place. Healing regions, which have no source,
    /// stay.
    virtual void swapOffset() = 0;
    /// Moves the source of a region that has become larger further away, as far as the photo extends, so that the
    /// region doesn't copy itself.
    virtual void keepSourceApart(QSize photo) = 0;

protected:
    explicit ICloneRegion(QPoint offset) : m_offset(offset) {}
    ICloneRegion(const ICloneRegion &) = default;

    QPoint m_offset;
    eCompositionMode m_compositionMode = Clone;
};
