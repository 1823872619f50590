#include "ui/tools/ToolControl.h"

#include "ui/tools/SettingsReceiver.h"

#include <QCheckBox>
#include <QComboBox>
#include <QDoubleSpinBox>
#include <QLabel>
#include <QListView>
#include <QScopedValueRollback>
#include <QSignalBlocker>
#include <QSlider>
#include <QStandardItemModel>

ToolControl::ToolControl(const QStringList &options, QWidget *widget, SettingsReceiver *receiver)
    : QObject(widget)
    , m_receiver(receiver)
    , m_widgets{widget}
    , m_options(options)
    , m_condition(widget->property("for").toString())
    , m_switches(widget->property("switch").toString().split(u' ', Qt::SkipEmptyParts))
{
    const QString name = widget->objectName();
    m_label = widget->parentWidget()->findChild<QLabel *>(name.left(name.lastIndexOf(u'_')) + QLatin1String("_label"));
    if (m_label)
        m_widgets += m_label;
}

bool ToolControl::isOn() const { return m_receiver->isOn(m_options.value(0), m_condition); }

bool ToolControl::isForPhoto() const { return m_receiver->isForPhoto(m_condition); }

void ToolControl::update()
{
    for (QWidget *const widget : std::as_const(m_widgets))
        widget->setEnabled(isOn());
    show();
}

void ToolControl::reset() { m_receiver->reset(m_options, tr("Reset %1").arg(name())); }

QString ToolControl::name() const { return m_label ? m_label->text() : QString(); }

QVariant ToolControl::value() const { return m_receiver->value(m_options.value(0)); }

void ToolControl::edit(QVariantMap values, const QLabel *label, const QString &shown, bool isHeld)
{
    // The form names the switches without their group, which is that of the option.
    const QString first = m_options.value(0), group = first.left(first.lastIndexOf(u'.') + 1);
    for (const QString &option : std::as_const(m_switches))
        values.insert(group + option, true);
    m_receiver->edit(values, label ? tr("%1: %2").arg(label->text(), shown) : shown, isHeld);
}

// --- Numbers

NumberControl::NumberControl(const QString &option, QDoubleSpinBox *field, QSlider *slider, SettingsReceiver *receiver)
    : ToolControl({option}, field, receiver)
    , m_field(field)
    , m_slider(slider)
{
    m_scale.minimum = m_minimum = field->minimum();
    m_scale.maximum = field->maximum();
    m_scale.decimals = field->decimals();
    if (const double factor = field->property("factor").toDouble(); factor > 0)
        m_factor = factor;
    // typed() checks the range. The field itself would drop digits that exceed it, and accept the rest as the number.
    field->setRange(-1e9, 1e9);
    field->setKeyboardTracking(false); // the form of a plug-in may not set this
    connect(field, &QDoubleSpinBox::valueChanged, this, &NumberControl::typed);
    if (!slider)
        return;
    m_widgets += slider;
    m_scale.way = SliderScale::wayOf(slider->property("map").toString());
    slider->setRange(0, SliderScale::steps);
    slider->setPageStep(SliderScale::steps / 10);
    // Selects the groove in the style sheet.
    slider->setProperty("isNeutralInTheMiddle", 2 * m_scale.positionOf(0) == SliderScale::steps);
    connect(slider, &QSlider::valueChanged, this, &NumberControl::moved);
    connect(slider, &QSlider::actionTriggered, this, &NumberControl::stepped);
    connect(slider, &QSlider::sliderReleased, this, &NumberControl::showSoon);
}

void NumberControl::show()
{
    if (m_isStoring) // the notification belongs to the previous edit
        return;
    // The photo may change while the user types.
    if (m_field->hasFocus() && m_field->cleanText() != m_field->textFromValue(m_field->value()))
        return;
    m_scale.minimum = m_receiver->least(options().first(), m_minimum);
    const double value = ToolControl::value().toDouble() * m_factor;
    const QSignalBlocker fieldBlocker(m_field);
    m_field->setValue(value);
    if (m_slider && !m_slider->isSliderDown()) {
        const QSignalBlocker sliderBlocker(m_slider);
        m_slider->setValue(m_scale.positionOf(value));
    }
    m_value = m_field->value();
}

void NumberControl::moved(int position)
{
    const double value = m_scale.valueAt(position);
    {
        const QSignalBlocker blocker(m_field);
        m_field->setValue(value);
    }
    if (m_field->value() != m_value)
        store(value, m_slider->isSliderDown());
    else if (!m_slider->isSliderDown())
        showSoon();
}

/// An arrow key changes the number, and the slider follows, as its own step could be smaller than the last decimal.
void NumberControl::stepped(int action)
{
    if (action != QSlider::SliderSingleStepAdd && action != QSlider::SliderSingleStepSub)
        return;
    m_slider->setSliderPosition(m_slider->value());
    m_field->setValue(m_field->value() + (action == QSlider::SliderSingleStepAdd ? 1 : -1) * m_field->singleStep());
}

void NumberControl::typed(double value)
{
    const double cut = m_scale.cut(value);
    if (cut != value) {
        const QSignalBlocker blocker(m_field);
        m_field->setValue(cut);
    }
    if (cut != m_value)
        store(cut, false);
}

void NumberControl::store(double value, bool isHeld)
{
    m_value = m_field->value();
    {
        const QScopedValueRollback storing(m_isStoring, true);
        edit({{options().first(), value / m_factor}}, m_field->cleanText(), isHeld);
    }
    if (!isHeld)
        showSoon();
}

/// Shows the stored value after pending notifications. If a value can't be stored, there may be no notification.
void NumberControl::showSoon() { QMetaObject::invokeMethod(this, [this] { show(); }, Qt::QueuedConnection); }

// --- Boxes

CheckControl::CheckControl(const QString &option, QCheckBox *box, SettingsReceiver *receiver)
    : ToolControl({option}, box, receiver)
    , m_box(box)
{
    connect(box, &QCheckBox::toggled, this, [this](bool isOn) {
        const QString text = isOn ? tr("%1: On") : tr("%1: Off");
        if (isOn)
            edit({{options().first(), true}}, text.arg(m_box->text()));
        else
            m_receiver->edit({{options().first(), false}}, text.arg(m_box->text()));
    });
}

void CheckControl::show()
{
    const QSignalBlocker blocker(m_box);
    m_box->setChecked(value().toBool());
}

// --- Lists

QList<QVariantMap> ChoiceControl::entriesOf(const QComboBox &list, const QString &prefix)
{
    QList<QVariantMap> entries;
    for (const QString &set : list.property("sets").toStringList()) {
        QVariantMap values;
        for (const QString &value : set.split(u','))
            values.insert(prefix + value.section(u'=', 0, 0).trimmed(), value.section(u'=', 1).trimmed());
        entries += values;
    }
    return entries;
}

ChoiceControl::ChoiceControl(const QString &option, QComboBox *list, SettingsReceiver *receiver)
    : ToolControl(entriesOf(*list, option.left(option.lastIndexOf(u'.') + 1)).value(0, {{option, {}}}).keys(), list, receiver)
    , m_list(list)
    , m_entries(entriesOf(*list, option.left(option.lastIndexOf(u'.') + 1)))
{
    connect(list, &QComboBox::activated, this, [this](int entry) {
        edit(m_entries.isEmpty() ? QVariantMap{{options().first(), m_list->currentText()}} : m_entries.value(entry), m_list->currentText());
    });
}

void ChoiceControl::show()
{
    const QSignalBlocker blocker(m_list);
    if (m_entries.isEmpty()) {
        m_list->setCurrentIndex(m_list->findText(value().toString()));
        return;
    }
    int current = -1;
    auto *const items = qobject_cast<QStandardItemModel *>(m_list->model());
    for (int entry = 0; entry < m_entries.size(); ++entry) {
        const QVariantMap &values = m_entries[entry];
        bool isCurrent = true, isOffered = true;
        for (const auto &[option, wanted] : values.asKeyValueRange()) {
            const QVariant held = m_receiver->value(option);
            isCurrent &= held.typeId() == QMetaType::QString ? held == wanted : held.toDouble() == wanted.toDouble();
            isOffered &= m_receiver->offers(option, wanted);
        }
        if (isCurrent && current < 0)
            current = entry;
        if (items) // the arrow keys skip disabled entries, too
            items->item(entry)->setEnabled(isOffered);
        if (auto *const popUp = qobject_cast<QListView *>(m_list->view()))
            popUp->setRowHidden(entry, !isOffered);
    }
    m_list->setCurrentIndex(current);
}

// --- Texts

bool TextControl::isFor(const QWidget &widget) { return widget.metaObject()->indexOfMethod("setDataText(QString)") >= 0; }

void TextControl::show()
{
    const QSignalBlocker blocker(m_widgets.first());
    QMetaObject::invokeMethod(m_widgets.first(), "setDataText", Q_ARG(QString, value().toString()));
}
