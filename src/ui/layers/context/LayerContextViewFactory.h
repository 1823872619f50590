#pragma once

class ILayer;
class ILayerContextView;

/// Creates the controls for a layer or region.
struct LayerContextViewFactory
{
    enum Type { None = 0, MainLayer = 1, Layer = 2, Circle = 3, Shape = 6, Brush = 7, CircleClone = 8, ShapeClone = 11 };

    static Type type(const ILayer *subject);
    /// Null if there is nothing to set, as for the main layer. The caller owns the view.
    static ILayerContextView *createContexView(const ILayer *subject);
};
