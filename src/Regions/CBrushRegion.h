#pragma once

#include "Regions/CShapeRegion.h"

#include <QColor>

/// A region painted by hand.
class CBrushRegion : public CShapeRegion
{
public:
    enum PaintMode { Normal, Eraser };

    /// A line along the points, painted with a round brush.
    struct Stroke
    {
        QList<QPoint> points;
        int size;
        double intensity;
        PaintMode mode;
    };

    RegionType type() const override { return Brush; }
    std::unique_ptr<SettingsRegion> duplicate() const override { return std::make_unique<CBrushRegion>(*this); }

    const QList<Stroke> &strokes() const { return m_strokes; }
    /// Adds a stroke with the present settings of the brush. Leaves out points that don't change the stroke.
    void addStroke(const QList<QPoint> &points);

    // The settings of the brush, for the next stroke in any region. GUI thread only.
    static int brushSize() { return s_brushSize; }
    static void setBrushSize(int size) { s_brushSize = qBound(2, size, 400); }
    static double intensity() { return s_intensity; }
    static void setIntensity(double intensity) { s_intensity = qBound(0.0, intensity, 1.0); }
    static PaintMode paintMode() { return s_paintMode; }
    static void setPaintMode(PaintMode mode) { s_paintMode = mode; }

    // How the strokes are shown while editing
    static QColor brushColor() { return s_brushColor; }
    static void setBrushColor(const QColor &color) { s_brushColor = color; }
    static bool doesShowStrokes() { return s_showStrokes; }
    static void setShowStrokes(bool show) { s_showStrokes = show; }

    DrawnMask drawing() const override;
    void applyTransform(const QTransform &transform) override;

protected:
    QPainterPath outline() const override;
    void writeShape(RegionFields &fields) const override;
    void readShape(const RegionFields &fields) override;

private:
    QList<Stroke> m_strokes;

    static inline int s_brushSize = 50;
    static inline double s_intensity = 1;
    static inline PaintMode s_paintMode = Normal;
    static inline QColor s_brushColor = Qt::red;
    static inline bool s_showStrokes = true;

protected:
    // --- Neither program uses what follows

    void scale(double factor) override;
};
