#pragma once

#include <QPointF>
#include <QRectF>

#include <memory>
#include <mutex>

class BImage;
class CShapeRegion;

/// A shape's mask after blurring. It is made when it is first read, by whichever thread comes first, and is the smaller the
/// softer it is: a wide feather has no fine detail.
class FeatheredMask
{
public:
    FeatheredMask();
    ~FeatheredMask();

    /// Always for the same shape.
    void row(const CShapeRegion &shape, QPointF first, QPointF step, int count, quint16 *values);

private:
    void make(const CShapeRegion &shape);

    std::once_flag m_made;
    std::unique_ptr<BImage> m_image; // null for an empty shape
    QPointF m_corner;
    double m_scale = 1;
};
