#include "ui/widgets/ComboSpinBox.h"

#include "ui/Style.h"

#include <QHBoxLayout>
#include <QMouseEvent>
#include <QStyle>

void SlimSlider::follow(QMouseEvent *event)
{
    if (event->buttons() & Qt::LeftButton)
        setValue(QStyle::sliderValueFromPosition(minimum(), maximum(), event->position().toPoint().x(), width() - 1));
}

DropSlimSlider::DropSlimSlider()
{
    setWindowFlags(Qt::Popup | Qt::FramelessWindowHint);
    setFixedSize(100, 14);
    setRange(0, 100);
    Style::applyStyleSheet(this, QStringLiteral(":/resources/style/combospinbox.css"));
}

SliderDropButton::SliderDropButton(QWidget *parent) : QToolButton(parent), m_dropSlider(std::make_unique<DropSlimSlider>())
{
    setFixedSize(12, 18);
    setIcon(QIcon(QStringLiteral(":/resources/images/Expander.png")));
    setIconSize({12, 12});
}

void SliderDropButton::mousePressEvent(QMouseEvent *event)
{
    const int value = m_dropSlider->width() * (m_dropSlider->value() - m_dropSlider->minimum())
        / std::max(1, m_dropSlider->maximum() - m_dropSlider->minimum());
    m_dropSlider->move(event->globalPosition().toPoint().x() - value, mapToGlobal(QPoint(0, height())).y());
    m_dropSlider->show();
}

template<class SpinBox>
SliderSpinBox<SpinBox>::SliderSpinBox(QWidget *parent)
    : QFrame(parent), m_spinBox(new SpinBox), m_button(new SliderDropButton), m_slider(new SlimSlider)
{
    setFixedSize(std::is_same_v<SpinBox, QDoubleSpinBox> ? 80 : 65, 26); // "359.99" is wider than "1000"
    m_spinBox->setFixedHeight(18);
    m_slider->setFixedHeight(6);
    m_slider->setRange(0, 100);
    // Tab goes to the next number. The arrow keys change this one
    m_button->setFocusPolicy(Qt::NoFocus);
    m_slider->setFocusPolicy(Qt::ClickFocus);
    auto *row = new QHBoxLayout;
    row->setSpacing(1);
    row->addWidget(m_spinBox);
    row->addWidget(m_button);
    auto *column = new QVBoxLayout(this);
    column->setContentsMargins(0, 0, 0, 1);
    column->setSpacing(0);
    column->addLayout(row);
    column->addWidget(m_slider);
    Style::applyStyleSheet(this, QStringLiteral(":/resources/style/combospinbox.css"));

    connect(m_spinBox, &SpinBox::valueChanged, this, [this](Value value) {
        place(value);
        tell(value);
    });
    for (QSlider *slider : {static_cast<QSlider *>(m_slider), static_cast<QSlider *>(m_button->dropSlider())})
        connect(slider, &QSlider::valueChanged, this, [this](int position) { onSliderMoved(position); });
}

template<class SpinBox>
bool SliderSpinBox<SpinBox>::event(QEvent *event)
{
    // Enter ends the input here, and must not trigger a shortcut of the window.
    if (event->type() == QEvent::ShortcutOverride) {
        const int key = static_cast<QKeyEvent *>(event)->key();
        if (key == Qt::Key_Return || key == Qt::Key_Enter) {
            event->accept();
            return true;
        }
    }
    return QFrame::event(event);
}

template<class SpinBox>
void SliderSpinBox<SpinBox>::setRange(Value from, Value to)
{
    m_spinBox->setRange(from, to);
    place(value());
}

template<class SpinBox>
void SliderSpinBox<SpinBox>::setValue(Value value)
{
    if (value == m_spinBox->value())
        return;
    {
        const SignalBlocker silent{m_spinBox};
        m_spinBox->setValue(value);
    }
    place(m_spinBox->value());
    tell(value);
}

template<class SpinBox>
void SliderSpinBox<SpinBox>::place(Value value)
{
    const double range = double(m_spinBox->maximum()) - m_spinBox->minimum();
    const int position = range > 0 ? int(m_slider->maximum() * ((value - m_spinBox->minimum()) / range)) : 0;
    const SignalBlocker silent{m_slider, m_button->dropSlider()};
    m_slider->setValue(position);
    m_button->dropSlider()->setValue(position);
}

template<class SpinBox>
void SliderSpinBox<SpinBox>::onSliderMoved(int position)
{
    const Value before = m_spinBox->value();
    {
        // Both sliders stay at the pointer, even between two values of the field.
        const SignalBlocker silent{m_spinBox, m_slider, m_button->dropSlider()};
        m_slider->setValue(position);
        m_button->dropSlider()->setValue(position);
        const double range = double(m_spinBox->maximum()) - m_spinBox->minimum();
        m_spinBox->setValue(Value(m_spinBox->minimum() + range * position / m_slider->maximum()));
    }
    if (value() != before)
        tell(value());
}

template class SliderSpinBox<QSpinBox>;
template class SliderSpinBox<QDoubleSpinBox>;
