#include "ui/widgets/fields/NumberSlider.h"

#include "Commands/Commander.h"
#include "Commands/settings/Edits.h"
#include "ui/style/GlintmarkStyle.h"
#include "ui/widgets/fields/FieldKeys.h"

#include <QDoubleSpinBox>
#include <QEvent>
#include <QGridLayout>
#include <QLabel>
#include <QSlider>

#include <cmath>

NumberSlider::NumberSlider(const QString &name, int minimum, int maximum, int normal, int decimals)
    : m_normal(normal)
    , m_unit(std::pow(10, decimals))
    , m_name(new QLabel(name, this))
    , m_field(new QDoubleSpinBox(this))
    , m_slider(new QSlider(Qt::Horizontal, this))
{
    m_field->setDecimals(decimals);
    m_field->setRange(minimum / m_unit, maximum / m_unit);
    m_field->setButtonSymbols(QAbstractSpinBox::NoButtons);
    m_field->setAlignment(Qt::AlignRight);
    m_field->setFixedWidth(48);
    m_field->setKeyboardTracking(false);
    m_field->setAccessibleName(name);
    new FieldKeys(m_field);
    m_slider->setRange(minimum, maximum);
    m_slider->setProperty("isNeutralInTheMiddle", minimum == -maximum); // selects its groove in the style sheet
    m_slider->setAccessibleName(name);
    m_name->installEventFilter(this);
    m_slider->installEventFilter(this);
    auto *const grid = new QGridLayout(this);
    grid->setContentsMargins(0, 0, 0, 0);
    grid->setSpacing(0);
    grid->addWidget(m_name, 0, 0);
    grid->addWidget(m_field, 0, 1);
    grid->addWidget(m_slider, 1, 0, 1, 2);
    connect(m_field, &QDoubleSpinBox::valueChanged, this, [this](double shown) { changeTo(qRound(shown * m_unit)); });
    connect(m_slider, &QSlider::valueChanged, this, &NumberSlider::changeTo);
    setValue(normal);
}

void NumberSlider::makeDragsSteps()
{
    connect(m_slider, &QSlider::sliderPressed, this, [this] {
        m_stepBeforeDrag = BUndoCommand::latest();
        Edits::beginStep();
    });
    connect(m_slider, &QSlider::sliderReleased, this, [this] {
        Commander::the()->join(m_stepBeforeDrag);
        Edits::beginStep();
    });
}

int NumberSlider::value() const
{
    return m_slider->value();
}

void NumberSlider::setValue(int value)
{
    const QSignalBlocker field(m_field), slider(m_slider);
    m_field->setValue(value / m_unit);
    m_slider->setValue(value);
}

void NumberSlider::setMaximum(int maximum)
{
    const QSignalBlocker field(m_field), slider(m_slider);
    m_field->setMaximum(maximum / m_unit);
    m_slider->setMaximum(maximum);
}

void NumberSlider::changeTo(int value)
{
    setValue(value);
    emit valueChanged(value);
}

bool NumberSlider::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() != QEvent::MouseButtonDblClick || !isEnabled())
        return false;
    if (watched == m_slider && GlintmarkStyle::Style::hasMovedThumb())
        return false;
    changeTo(m_normal);
    return true;
}
