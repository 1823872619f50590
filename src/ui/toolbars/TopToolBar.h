#pragma once

#include "ui/toolbars/HotnessToolBar.h"

class RatingControls;

/// The bar along the top of the main window: view modes, order and filter of the browser, ratings, labels, flags, rotation, layers.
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
