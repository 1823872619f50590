#pragma once

#include <QObject>
#include <QStringList>
#include <QVariantMap>

#include "ui/tools/SliderScale.h"

class QCheckBox;
class QComboBox;
class QDoubleSpinBox;
class QLabel;
class QSlider;
class QWidget;
class SettingsReceiver;

/// The widgets of a form that edit an option, and its label. The form calls update() when the settings change.
class ToolControl : public QObject
{
    Q_OBJECT
public:
    ToolControl(const QStringList &options, QWidget *widget, SettingsReceiver *receiver);

    /// The names that catalogs use for the options.
    const QStringList &options() const { return m_options; }
    bool isOn() const;
    /// True if the control is enabled at least in the main layer.
    bool isForPhoto() const;
    /// Shows the current value. Doesn't edit the photo.
    void update();
    void reset();

protected:
    virtual void show() = 0;
    /// As the user sees it.
    QString name() const;
    /// Edits options, and switches on those that the form names for the control. `shown`: the user's choice, for the
    /// name of the undo step; if there is a label, its text comes first.
    void edit(const QVariantMap &values, const QString &shown, bool isHeld = false) { edit(values, m_label, shown, isHeld); }
    void edit(QVariantMap values, const QLabel *label, const QString &shown, bool isHeld = false);
    QVariant value() const;

    SettingsReceiver *const m_receiver;
    QList<QWidget *> m_widgets;
    QLabel *m_label = nullptr;

private:
    const QStringList m_options;
    QString m_condition;
    QStringList m_switches;
};

/// A field for a number, maybe with a slider.
class NumberControl : public ToolControl
{
    Q_OBJECT
public:
    NumberControl(const QString &option, QDoubleSpinBox *field, QSlider *slider, SettingsReceiver *receiver);

protected:
    void show() override;

private:
    void moved(int position);
    void stepped(int action);
    void typed(double value);
    void store(double value, bool isHeld);
    void showSoon();

    QDoubleSpinBox *const m_field;
    QSlider *const m_slider; ///< null if there is none
    SliderScale m_scale;
    double m_minimum = 0; ///< of the scale for most photos
    double m_factor = 1; ///< converts stored values to shown ones
    double m_value = 0;  ///< as the user sees it
    bool m_isStoring = false;
};

class CheckControl : public ToolControl
{
    Q_OBJECT
public:
    CheckControl(const QString &option, QCheckBox *box, SettingsReceiver *receiver);

protected:
    void show() override;

private:
    QCheckBox *const m_box;
};

/// A list whose entries set some options each. If the form defines none, the text of an entry is the option's value.
class ChoiceControl : public ToolControl
{
    Q_OBJECT
public:
    ChoiceControl(const QString &option, QComboBox *list, SettingsReceiver *receiver);

protected:
    void show() override;

private:
    static QList<QVariantMap> entriesOf(const QComboBox &list, const QString &prefix);

    QComboBox *const m_list;
    const QList<QVariantMap> m_entries;
};

/// A widget of the program that edits an option as a text, and passes it to SettingsWidget::setOption().
class TextControl : public ToolControl
{
    Q_OBJECT
public:
    using ToolControl::ToolControl;
    static bool isFor(const QWidget &widget);

protected:
    void show() override;
};
