#pragma once

#include "EngineAdapt/ComposeOptions.h"

#include <QWidget>

class EvIntervalControl;
class CurveProfileBox;
class QDoubleSpinBox;
class TickSlider;

/// The controls for the exposures into which a raw photo is split, in steps of a third of an EV, from -3 to +3.
class SplitControlPanel : public QWidget
{
    Q_OBJECT
public:
    explicit SplitControlPanel(QWidget *parent = nullptr);

    /// In EV, the darkest first.
    QList<double> exposures() const;
    ComposeOptions composeOptions(const HDRBaseImage &photo) const;
    void setControlsEnabled(bool enabled);

signals:
    void splitClicked();

private:
    void setCenter(int thirds);
    void setInterval(int thirds);

    QWidget *m_controls;
    CurveProfileBox *m_curve;
    QDoubleSpinBox *m_intervalBox;
    TickSlider *m_intervalSlider;
    QDoubleSpinBox *m_centerBox;
    TickSlider *m_centerSlider;
    EvIntervalControl *m_scale;
};
