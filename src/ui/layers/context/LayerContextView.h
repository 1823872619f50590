#pragma once

#include "ui/layers/context/ILayerContextView.h"

class NumberSlider;

/// The control for a layer: its opacity.
class LayerContextView : public ILayerContextView
{
    Q_OBJECT

public:
    explicit LayerContextView(QWidget *parent = nullptr);
    int contextViewType() const override { return LayerContextViewFactory::Layer; }
    void update(const ILayer *subject) override;

private:
    void setOpacity(double opacity) const;

    NumberSlider *const m_opacity; ///< in thousandths, shown in percent
    int m_layer = -1;             ///< its ID
};
