#pragma once

#include "ui/layers/context/RegionContextView.h"

class QComboBox;
class NumberSlider;

/// The controls for a circle: size and feather.
class CircleContextView : public RegionContextView
{
    Q_OBJECT

public:
    explicit CircleContextView(QWidget *parent = nullptr, bool blends = true);
    int contextViewType() const override { return LayerContextViewFactory::Circle; }

protected:
    void showValues(const SettingsRegion &region) override;

private:
    NumberSlider *const m_feather;
    NumberSlider *const m_size; ///< diameter of the part with full effect
};

/// The controls for a circle that heals or clones, including the choice between the two.
class CircleCloneContextView : public CircleContextView
{
    Q_OBJECT

public:
    explicit CircleCloneContextView(QWidget *parent = nullptr);
    int contextViewType() const override { return LayerContextViewFactory::CircleClone; }

protected:
    void showValues(const SettingsRegion &region) override;

private:
    QComboBox *const m_mode;
};
