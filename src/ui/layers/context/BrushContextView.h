#pragma once

#include "ui/layers/context/RegionContextView.h"

class CColorWell;
class QButtonGroup;
class QCheckBox;
class NumberSlider;

/// The settings of the brush, and how a painted region is combined with the regions before it.
class BrushContextView : public RegionContextView
{
    Q_OBJECT

public:
    explicit BrushContextView(QWidget *parent = nullptr);
    int contextViewType() const override { return LayerContextViewFactory::Brush; }

protected:
    void showValues(const SettingsRegion &region) override;

private:
    NumberSlider *const m_size;
    NumberSlider *const m_intensity; ///< in percent
    QButtonGroup *const m_paintMode;
    QCheckBox *const m_strokes;
    CColorWell *const m_color;
};
