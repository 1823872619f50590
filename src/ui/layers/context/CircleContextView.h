#pragma once

#include "ui/layers/context/RegionContextView.h"

class QComboBox;
class NumberSlider;

/// Size and feather of a circle.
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
    NumberSlider *const m_size; ///< across the part with full effect
};

/// The same of a circle that heals or clones, and which of the two.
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
