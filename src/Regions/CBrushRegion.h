#pragma once

#include "Regions/CShapeRegion.h"

#include <QColor>
#include <QSize>

/// A region painted by hand.
class CBrushRegion : public CShapeRegion
{
public:
    enum PaintMode { Normal, Eraser };

    /// Along the points, with a round brush.
    struct Stroke
    {
        QList<QPoint> points;
        int size;
        double intensity;
        PaintMode mode;
    };

    /// The size of the picture that is painted on.
    explicit CBrushRegion(QSize size) : m_size(size) {}
    RegionType type() const override { return Brush; }
    std::unique_ptr<SettingsRegion> duplicate() const override { return std::make_unique<CBrushRegion>(*this); }

    const QList<Stroke> &strokes() const { return m_strokes; }
    /// With the brush as it is set now.
    void addStroke(const QList<QPoint> &points);

    // The brush, for the next stroke
    int brushSize() const { return m_brushSize; }
    void setBrushSize(int size) { m_brushSize = qBound(2, size, 400); }
    double intensity() const { return m_intensity; }
    void setIntensity(double intensity) { m_intensity = intensity; }
    PaintMode paintMode() const { return m_paintMode; }
    void setPaintMode(PaintMode mode) { m_paintMode = mode; }

    // How the strokes are shown while editing
    QColor brushColor() const { return m_brushColor; }
    void setBrushColor(const QColor &color) { m_brushColor = color; }
    bool doesShowStrokes() const { return m_showStrokes; }
    void setShowStrokes(bool show) { m_showStrokes = show; }

    void paintMask(QPainter &painter) const override;
    void applyTransform(const QTransform &transform) override;

protected:
    QPainterPath outline() const override;
    void scale(double factor) override;
    void writeShape(RegionFields &fields) const override;
    void readShape(const RegionFields &fields) override;

private:
    QSize m_size;
    QList<Stroke> m_strokes;
    int m_brushSize = 50;
    double m_intensity = 1;
    PaintMode m_paintMode = Normal;
    QColor m_brushColor = Qt::red;
    bool m_showStrokes = true;
};
