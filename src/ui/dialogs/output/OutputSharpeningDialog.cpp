#include "ui/dialogs/output/OutputSharpeningDialog.h"

#include "ui/widgets/ClosingButtons.h"

#include <QCheckBox>
#include <QGridLayout>
#include <QLabel>
#include <QSlider>
#include <QSpinBox>

/// `steps`: the steps of the slider for 1 in the box, as a slider only has whole numbers.
template<typename Box> static void addRow(QGridLayout *grid, int row, const QString &text, Box *box, double least, double most, int steps, const QString &tip)
{
    auto *const label = new QLabel(text);
    auto *const slider = new QSlider(Qt::Horizontal);
    slider->setRange(qRound(least * steps), qRound(most * steps));
    slider->setMinimumWidth(160);
    box->setRange(least, most);
    box->setAlignment(Qt::AlignRight);
    QObject::connect(slider, &QSlider::valueChanged, box, [=](int value) {
        if (qRound(double(box->value()) * steps) != value)
            box->setValue(value / double(steps));
    });
    QObject::connect(box, &Box::valueChanged, slider, [=](auto value) { slider->setValue(qRound(double(value) * steps)); });
    int column = 0;
    for (QWidget *const each : {static_cast<QWidget *>(label), static_cast<QWidget *>(slider), static_cast<QWidget *>(box)}) {
        each->setToolTip(tip);
        grid->addWidget(each, row, column++);
    }
}

OutputSharpeningDialog::OutputSharpeningDialog(QWidget *parent, const Values &values)
    : QDialog(parent)
    , m_amount(new QSpinBox)
    , m_radius(new QDoubleSpinBox)
    , m_threshold(new QSpinBox)
    , m_enabled(new QCheckBox(tr("Enable")))
{
    setWindowTitle(tr("Output Sharpening"));
    auto *const grid = new QGridLayout(this);
    m_radius->setDecimals(1);
    m_radius->setSingleStep(0.1);
    addRow(grid, 0, tr("Amount"), m_amount, 1, 500, 1, tr("Unsharp Mask amount"));
    addRow(grid, 1, tr("Radius"), m_radius, 0.1, 3, 10, tr("Unsharp Mask radius"));
    addRow(grid, 2, tr("Threshold"), m_threshold, 0, 128, 1, tr("Unsharp Mask threshold"));
    QDialogButtonBox *const buttons = closingButtons(this);
    m_enabled->setToolTip(tr("Apply Output Sharpening"));
    grid->addWidget(m_enabled, 3, 0);
    grid->addWidget(buttons, 3, 1, 1, 2);
    m_amount->setValue(values.amount);
    m_radius->setValue(values.radius);
    m_threshold->setValue(values.threshold);
    m_enabled->setChecked(values.enabled);
}

OutputSharpeningDialog::Values OutputSharpeningDialog::values() const
{
    return {m_amount->value(), float(m_radius->value()), m_threshold->value(), m_enabled->isChecked()};
}
