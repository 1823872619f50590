#include "ui/merge/SplitControlPanel.h"

#include "ui/merge/CurveProfileBox.h"
#include "ui/merge/EvIntervalControl.h"
#include "ui/widgets/HDRSlider.h"
#include "ui/widgets/PanelParts.h"
#include "ui/widgets/SignalBlocker.h"

#include <QDoubleSpinBox>
#include <QPushButton>
#include <QVBoxLayout>

#include <cmath>

namespace {

constexpr int farthest = 9; ///< in thirds of an EV

/// Returns the value that the fields show.
double evOf(int thirds)
{
    return std::round(thirds * 10 / 3.0) / 10;
}

/// Returns the nearest third, or the lower one of two.
int thirdsOf(double ev)
{
    return int(std::ceil(ev * 3 - 0.5));
}

QDoubleSpinBox *evBox(int fromThirds, int toThirds)
{
    auto *box = new QDoubleSpinBox;
    box->setDecimals(1);
    box->setSingleStep(0.3);
    box->setKeyboardTracking(false); // otherwise the "1" of "1.3" would already be applied
    box->setRange(evOf(fromThirds), evOf(toThirds));
    return box;
}

TickSlider *evSlider(int fromThirds, int toThirds)
{
    auto *slider = new TickSlider;
    slider->setRange(fromThirds, toThirds);
    slider->setPageStep(1);
    slider->setTickCount(toThirds - fromThirds);
    return slider;
}

}

SplitControlPanel::SplitControlPanel(QWidget *parent)
    : QWidget(parent)
    , m_controls(new QWidget)
    , m_curve(new CurveProfileBox)
    , m_intervalBox(evBox(1, farthest))
    , m_intervalSlider(evSlider(1, farthest))
    , m_centerBox(evBox(-6, 6))
    , m_centerSlider(evSlider(-6, 6))
    , m_scale(new EvIntervalControl)
{
    m_scale->setFixedHeight(60);
    auto *split = new QPushButton(tr("Split Photo"));
    split->setMinimumWidth(150);
    const auto addNumber = [](QVBoxLayout *column, const QString &name, QWidget *box, QWidget *slider) {
        column->addLayout(panelRow(panelText(name), box));
        column->addWidget(slider);
    };
    auto *column = new QVBoxLayout(m_controls);
    column->setSpacing(9);
    column->addWidget(panelText(tr("Camera response curve profile:")));
    column->addWidget(m_curve);
    column->addWidget(panelLine());
    addNumber(column, tr("EV Interval"), m_intervalBox, m_intervalSlider);
    addNumber(column, tr("Center Exposure"), m_centerBox, m_centerSlider);
    column->addWidget(m_scale);
    column->addWidget(split, 0, Qt::AlignRight);
    column->addStretch();
    QVBoxLayout *const all = panelColumn(this);
    all->addWidget(panelText(tr("Step 1: Split Photo"), QStringLiteral("paneltitle")));
    all->addWidget(panelText(tr("Split a single RAW photo into three exposures and combine the results to create an HDR-style effect."), QStringLiteral("panelhelp")));
    all->addWidget(m_controls, 1);

    connect(m_intervalSlider, &QSlider::valueChanged, this, &SplitControlPanel::setInterval);
    connect(m_intervalBox, &QDoubleSpinBox::valueChanged, this, [this](double ev) { setInterval(thirdsOf(ev)); });
    connect(m_centerSlider, &QSlider::valueChanged, this, &SplitControlPanel::setCenter);
    connect(m_centerBox, &QDoubleSpinBox::valueChanged, this, [this](double ev) { setCenter(thirdsOf(ev)); });
    connect(split, &QPushButton::clicked, this, &SplitControlPanel::splitClicked);
    setInterval(3);
    setControlsEnabled(false);
}

void SplitControlPanel::setCenter(int thirds)
{
    const SignalBlocker blocker{m_centerBox, m_centerSlider, m_intervalBox, m_intervalSlider};
    m_centerBox->setValue(evOf(thirds));
    m_centerSlider->setValue(thirds);
    const int widest = farthest - std::abs(thirds);
    m_intervalBox->setMaximum(evOf(widest));
    m_intervalSlider->setMaximum(widest);
    m_intervalSlider->setTickCount(widest - 1);
    setInterval(m_intervalSlider->value());
}

void SplitControlPanel::setInterval(int thirds)
{
    const SignalBlocker blocker{m_intervalBox, m_intervalSlider};
    m_intervalBox->setValue(evOf(thirds));
    m_intervalSlider->setValue(thirds);
    m_scale->setExposures(m_centerSlider->value(), m_intervalSlider->value());
}

QList<double> SplitControlPanel::exposures() const
{
    const double center = m_centerBox->value(), interval = m_intervalBox->value();
    return {center - interval, center, center + interval};
}

ComposeOptions SplitControlPanel::composeOptions(const HDRBaseImage &photo) const
{
    return m_curve->composeOptions(photo);
}

void SplitControlPanel::setControlsEnabled(bool enabled)
{
    m_controls->setEnabled(enabled);
}
