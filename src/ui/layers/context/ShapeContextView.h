#pragma once

#include "ui/layers/context/RegionContextView.h"

class NumberSlider;

/// How softly a polygon or a curve ends.
class ShapeContextView : public RegionContextView
{
    Q_OBJECT

public:
    explicit ShapeContextView(QWidget *parent = nullptr, bool blends = true);
    int contextViewType() const override { return LayerContextViewFactory::Shape; }

protected:
    void showValues(const SettingsRegion &region) override;

private:
    NumberSlider *const m_feather;
};

/// The same of a shape that takes its pixels from elsewhere.
class ShapeCloneContextView : public ShapeContextView
{
    Q_OBJECT

public:
    explicit ShapeCloneContextView(QWidget *parent = nullptr);
    int contextViewType() const override { return LayerContextViewFactory::ShapeClone; }
};
