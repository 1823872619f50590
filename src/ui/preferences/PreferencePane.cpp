#include "ui/preferences/PreferencePane.h"

#include "core/settings/Globals.h"
#include "ui/style/Icons.h"
#include "ui/widgets/buttons/CIconButton.h"

#include <QComboBox>
#include <QFormLayout>
#include <QGroupBox>
#include <QLabel>
#include <QMetaProperty>
#include <QPushButton>
#include <QVBoxLayout>

static void showValue(QWidget *control, const QVariant &value)
{
    if (auto *const choice = qobject_cast<QComboBox *>(control))
        choice->setCurrentIndex(std::clamp(value.toInt(), 0, choice->count() - 1));
    else
        control->metaObject()->userProperty().write(control, value);
}

static QVariant shownValue(const QWidget *control)
{
    const auto *const choice = qobject_cast<const QComboBox *>(control);
    return choice ? choice->currentIndex() : control->metaObject()->userProperty().read(control);
}

void PreferencePane::bind(QWidget *control, Member preference) { m_bound += {control, {nullptr, preference}}; }
void PreferencePane::bind(QWidget *control, const QString &key, const QVariant &missing) { m_stored += {control, key, missing}; }

void PreferencePane::loadSettings()
{
    const auto preferences = Preferences::current();
    for (const Bound &bound : std::as_const(m_bound))
        showValue(bound.control, bound.preference.valueIn(*preferences));
    for (const Stored &stored : std::as_const(m_stored))
        showValue(stored.control, globals->settings.value(stored.key, stored.missing));
}

void PreferencePane::saveSettings()
{
    if (!m_bound.isEmpty()) {
        Preferences::change([this](Preferences &preferences) {
            for (const Bound &bound : std::as_const(m_bound))
                bound.preference.setIn(preferences, shownValue(bound.control));
        });
    }
    for (const Stored &stored : std::as_const(m_stored))
        globals->settings.setValue(stored.key, shownValue(stored.control));
}

// --- Layout

void PreferencePane::add(QWidget *widget, int stretch)
{
    auto *column = static_cast<QVBoxLayout *>(layout());
    if (!column) {
        column = new QVBoxLayout(this);
        column->setContentsMargins(0, 0, 0, 0);
        column->addStretch();
    }
    column->insertWidget(column->count() - 1, widget, stretch);
}

QWidget *PreferencePane::addGroup(const QString &title, int stretch)
{
    auto *const group = new QGroupBox(title);
    add(group, stretch);
    return group;
}

void PreferencePane::addRow(QFormLayout *form, const QString &label, QWidget *control, const QString &tip)
{
    control->setToolTip(tip);
    if (label.isEmpty()) {
        form->addRow(control);
        return;
    }
    form->addRow(label, control);
    form->labelForField(control)->setToolTip(tip);
}

QBoxLayout *PreferencePane::addButtonRow(QBoxLayout *column)
{
    auto *const row = new QHBoxLayout;
    row->addStretch();
    column->addLayout(row);
    return row;
}

QPushButton *PreferencePane::addButton(QBoxLayout *row, const QString &text, const std::function<void()> &work)
{
    auto *const button = new QPushButton(text);
    row->addWidget(button);
    connect(button, &QPushButton::clicked, this, work);
    return button;
}

void PreferencePane::addRestartNote()
{
    add(new QLabel(tr("<b>*Restart the application to apply the changes.</b>")));
}

CIconButton *PreferencePane::iconButton(const QString &drawing, const QString &tip)
{
    auto *const button = new CIconButton;
    button->setIcon(drawnIcon(drawing));
    button->setIconSize({20, 20});
    button->setToolTip(tip);
    return button;
}

QLabel *PreferencePane::wrapped(const QString &text)
{
    auto *const label = new QLabel(text);
    label->setWordWrap(true);
    return label;
}
