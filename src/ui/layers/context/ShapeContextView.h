#pragma once

#include "ui/layers/context/RegionContextView.h"

class QPushButton;
class NumberSlider;

/// How softly a polygon or a curve ends.
class ShapeContextView : public RegionContextView
{
    Q_OBJECT

public:
    explicit ShapeContextView(QWidget *parent = nullptr) : ShapeContextView(parent, true) {}
    int contextViewType() const override;

protected:
    ShapeContextView(QWidget *parent, bool blends);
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
    int contextViewType() const override;

    // Circles have it, too.
    static QPushButton *makeSwapButton();
    static QString swapText() { return tr("Swap clone source with destination."); }

protected:
    void showValues(const SettingsRegion &region) override;

private:
    QPushButton *const m_swap;
};
