#include "ui/layers/context/LayerContextViewFactory.h"

#include "settings/model/SettingsLayer.h"
#include "ui/layers/context/BrushContextView.h"
#include "ui/layers/context/CircleContextView.h"
#include "ui/layers/context/LayerContextView.h"
#include "ui/layers/context/ShapeContextView.h"

LayerContextViewFactory::Type LayerContextViewFactory::type(const ILayer *subject)
{
    if (const auto *layer = dynamic_cast<const SettingsLayer *>(subject))
        return layer->id == SettingsLayer::mainID ? MainLayer : Layer;
    const auto *const region = dynamic_cast<const SettingsRegion *>(subject);
    if (!region)
        return None;
    switch (region->type()) {
    case SettingsRegion::Circular:
        return Circle;
    case SettingsRegion::Polygon:
    case SettingsRegion::Bezier:
        return Shape;
    case SettingsRegion::Brush:
        return Brush;
    case SettingsRegion::CircularClone:
        return CircleClone;
    case SettingsRegion::PolygonClone:
    case SettingsRegion::BezierClone:
        return ShapeClone;
    }
    return None;
}

ILayerContextView *LayerContextViewFactory::createContexView(const ILayer *subject)
{
    switch (type(subject)) {
    case Layer:
        return new LayerContextView;
    case Circle:
        return new CircleContextView;
    case Shape:
        return new ShapeContextView;
    case Brush:
        return new BrushContextView;
    case CircleClone:
        return new CircleCloneContextView;
    case ShapeClone:
        return new ShapeCloneContextView;
    case None:
    case MainLayer:
        break;
    }
    return nullptr;
}
