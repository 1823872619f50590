#include "ui/finetune/AdjustmentSection.h"

#include "ui/widgets/HDRSlider.h"
#include "ui/widgets/SignalBlocker.h"

#include <QDoubleSpinBox>
#include <QGridLayout>
#include <QLabel>

AdjustmentSection::AdjustmentSection(const FineTuneOptions &defaults, const QList<Value> &values, QWidget *parent)
    : QWidget(parent), m_options(defaults), m_grid(new QGridLayout(this))
{
    m_grid->setContentsMargins(10, 4, 10, 12);
    m_grid->setVerticalSpacing(4);
    m_grid->setColumnStretch(0, 1);
    m_grid->setColumnStretch(1, 1);
    for (const Value &value : values)
        addValue(value);
}

void AdjustmentSection::addValue(const Value &value)
{
    auto *slider = new TickSlider;
    slider->setRange(int(value.from), int(value.to));
    slider->setTracking(false);
    slider->setFocusPolicy(Qt::ClickFocus); // Tab goes to the next number
    auto *box = new QDoubleSpinBox;
    box->setDecimals(value.decimals);
    box->setRange(value.from, value.to);
    box->setKeyboardTracking(false);
    box->setFixedWidth(62);
    for (QWidget *const control : std::initializer_list<QWidget *>{slider, box})
        control->setAccessibleName(value.name);

    const int row = m_grid->rowCount();
    m_grid->addWidget(new QLabel(value.name), row, 0, 1, 3);
    m_grid->addWidget(slider, row + 1, 0, 1, 2);
    m_grid->addWidget(box, row + 1, 2);
    if (!value.lowEnd.isEmpty()) {
        m_grid->addWidget(new QLabel(value.lowEnd), row + 2, 0);
        m_grid->addWidget(new QLabel(value.highEnd), row + 2, 1, Qt::AlignRight);
    }

    connect(slider, &QSlider::valueChanged, box, &QDoubleSpinBox::setValue);
    connect(box, &QDoubleSpinBox::valueChanged, this, [this, slider, value](double number) {
        const SignalBlocker silent{slider};
        slider->setValue(int(number));
        if (number != value.get(m_options))
            change([&](FineTuneOptions &options) { value.set(options, number); });
    });
    m_loaders.push_back([slider, box, value](const FineTuneOptions &options) {
        const SignalBlocker silent{slider, box};
        slider->setValue(int(value.get(options)));
        box->setValue(value.get(options));
    });
    m_loaders.back()(m_options);
}

void AdjustmentSection::addControl(const QString &name, QWidget *control, std::function<void(const FineTuneOptions &)> load)
{
    const int row = m_grid->rowCount();
    if (!name.isEmpty())
        m_grid->addWidget(new QLabel(name), row, 0, 1, 3);
    m_grid->addWidget(control, row + 1, 0, 1, 3);
    load(m_options);
    m_loaders.push_back(std::move(load));
}

void AdjustmentSection::change(const std::function<void(FineTuneOptions &)> &set)
{
    set(m_options);
    emit changed(m_options);
}

void AdjustmentSection::showOptions(const FineTuneOptions &options)
{
    m_options = options;
    for (const auto &load : m_loaders)
        load(options);
}
