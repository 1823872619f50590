#pragma once

#include "ui/toolbars/HotnessToolBar.h"

class RatingControls;

/// The bar at the top of the main window: view modes, order and filter, ratings, labels, flags, rotation, layers.
class TopToolBar : public HotnessToolBar
{
    Q_OBJECT

public:
    explicit TopToolBar(QWidget *parent);

protected:
    void photoChanged() override;

private:
    RatingControls *const m_ratings;
};
