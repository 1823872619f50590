// Finds the controls of a dialog by their labels, and determines the purpose of each one by changing it.
#pragma once

#include "ui/widgets/colour/CColorWell.h"

#include <QCheckBox>
#include <QComboBox>
#include <QDoubleSpinBox>
#include <QFile>
#include <QLabel>
#include <QLineEdit>
#include <QMetaProperty>
#include <QRadioButton>
#include <QSlider>

namespace DialogControls {

template <class... Kinds> bool isAny(const QObject *object) { return (qobject_cast<const Kinds *>(object) || ...); }

inline QList<QWidget *> of(const QWidget &dialog)
{
    QList<QWidget *> controls;
    for (QWidget *const widget : dialog.findChildren<QWidget *>())
        if (isAny<QCheckBox, QRadioButton, QComboBox, QSpinBox, QDoubleSpinBox, QLineEdit, QSlider, CColorWell>(widget)
            && !isAny<QComboBox, QAbstractSpinBox>(widget->parentWidget()))
            controls += widget;
    return controls;
}

inline QString label(const QWidget *control)
{
    if (const auto *const button = qobject_cast<const QAbstractButton *>(control); button && !button->text().isEmpty())
        return button->text();
    for (; control->parentWidget(); control = control->parentWidget()) {
        const QObjectList &around = control->parentWidget()->children();
        for (qsizetype place = around.indexOf(control) - 1; place >= 0; --place)
            if (const auto *const text = qobject_cast<const QLabel *>(around[place]))
                return text->text();
    }
    return {};
}

/// Changes a control like a user. Returns false if it is disabled.
inline bool change(QWidget *control)
{
    if (!control->isEnabled())
        return false;
    if (auto *const choice = qobject_cast<QComboBox *>(control)) {
        int place = (choice->currentIndex() + 1) % std::max(1, choice->count());
        if (choice->itemText(place).endsWith("...")) // opens a dialog
            place = 0;
        if (choice->isEditable()) {
            choice->setEditText(choice->currentText() + u'x');
        } else {
            choice->setCurrentIndex(place);
            emit choice->activated(place);
        }
    } else if (auto *const line = qobject_cast<QLineEdit *>(control)) {
        line->setText(line->text() + u'x');
        emit line->editingFinished();
    } else if (auto *const number = qobject_cast<QSpinBox *>(control)) {
        number->setValue(number->value() + (number->value() < number->maximum() ? 1 : -1));
    } else if (auto *const length = qobject_cast<QDoubleSpinBox *>(control)) {
        length->setValue(length->value() + (length->value() < length->maximum() ? 1 : -1));
    } else if (auto *const slider = qobject_cast<QSlider *>(control)) {
        slider->setValue(slider->value() + (slider->value() < slider->maximum() ? 1 : -1));
    } else if (auto *const well = qobject_cast<CColorWell *>(control)) {
        well->setColor(QColor::fromRgb(well->color().rgb() ^ 0x010203));
    } else {
        static_cast<QAbstractButton *>(control)->click();
    }
    return true;
}

inline QStringList values(const QWidget &dialog)
{
    QStringList lines;
    for (const QWidget *const control : of(dialog)) {
        const auto *const choice = qobject_cast<const QComboBox *>(control);
        lines += label(control) + u'=' + (choice ? choice->currentText() : control->metaObject()->userProperty().read(control).toString());
    }
    return lines;
}

/// Returns the values in a file, with names like "section/key".
inline QMap<QString, QString> valuesIn(const QString &path)
{
    QMap<QString, QString> values;
    QFile file(path);
    QString section;
    if (!file.open(QIODevice::ReadOnly))
        return values;
    for (const QString &line : QString::fromUtf8(file.readAll()).split(u'\n', Qt::SkipEmptyParts)) {
        if (line.startsWith(u'['))
            section = line.sliced(1).chopped(1) + u'/';
        else
            values.insert(section + line.section(u'=', 0, 0), line.section(u'=', 1));
    }
    return values;
}

/// Changes the controls one after another, and returns the effects: "Quality:
/// quality=71". `stored` returns all stored values by name.
template <class Stored> QStringList effects(const QWidget &dialog, const Stored &stored)
{
    QStringList lines;
    QMap<QString, QString> before = stored();
    for (QWidget *const control : of(dialog)) {
        const QString name = label(control);
        if (!change(control)) {
            lines += name + " is off";
            continue;
        }
        const QMap<QString, QString> after = stored();
        QStringList changes;
        for (const auto &[key, value] : after.asKeyValueRange())
            if (before.value(key) != value)
                changes += key + u'=' + value;
        lines += name + ": " + changes.join(", ");
        before = after;
    }
    return lines;
}

}
