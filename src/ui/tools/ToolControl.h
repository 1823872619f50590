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

/// The widgets of a form that drive an option, with the label that names it. The form tells them when to show what the settings hold.
class ToolControl : public QObject
{
    Q_OBJECT
public:
    ToolControl(const QStringList &options, QWidget *widget, SettingsReceiver *receiver);

    /// As catalogs name them.
    const QStringList &options() const { return m_options; }
    bool isOn() const;
    /// Whether it is on at least in the main layer.
    bool isForPhoto() const;
    /// Tells the receiver nothing.
    void update();
    void reset();

protected:
    virtual void show() = 0;
    /// As the user reads it.
    QString name() const;
    /// With the options that the control turns on. `shown` says what the user has chosen; a label before it says of what.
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

/// A field, and the slider that belongs to it.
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
    QSlider *const m_slider; ///< or null
    SliderScale m_scale;
    double m_minimum = 0; ///< of the scale, for most photos
    double m_factor = 1; ///< from stored values to shown ones
    double m_value = 0;  ///< as shown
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

/// A list of which each entry sets some options, or without such a list the text of one.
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

/// A widget of the program that edits an option as a text, and hands it to SettingsWidget::setOption().
class TextControl : public ToolControl
{
    Q_OBJECT
public:
    using ToolControl::ToolControl;
    static bool isFor(const QWidget &widget);

protected:
    void show() override;
};
