#pragma once

#include "ui/layers/context/RegionContextView.h"

class NumberSlider;

/// The control for a polygon or curve: its feather.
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

/// The controls for a polygon or curve that copies its pixels from elsewhere.
class ShapeCloneContextView : public ShapeContextView
{
    Q_OBJECT

public:
    explicit ShapeCloneContextView(QWidget *parent = nullptr);
    int contextViewType() const override { return LayerContextViewFactory::ShapeClone; }
};
