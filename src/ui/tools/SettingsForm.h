#pragma once

#include "ui/tools/SettingsFile.h"
#include "ui/widgets/toolbox/DWidget.h"

#include <QHash>
#include <QPointer>
#include <QWidget>

class QAbstractButton;
class QLabel;
class QToolButton;
class SettingsReceiver;
class ToolControl;

/// A tool of the tools panel. Loads the tool's form, and connects the controls with the options after which they are
/// named: "exposureval_slider", "exposureval_edit" and "exposureval_label" are for Options::exposureval. The controls
/// follow all changes of the settings. Their dynamic properties define what else they do:
///
/// - `factor`: converts stored values to shown ones
/// - `map`: the scale of a slider, see SliderScale
/// - `switch`: options that are switched on when the value changes
/// - `for`: see SettingsReceiver::isOn()
/// - `sets`: the options that each entry of a list sets
/// - `call`: the receiver's slot that a button calls; `action`: the name of the program's action that a button triggers
class SettingsForm : public QWidget, public DWidgetGuest
{
    Q_OBJECT
public:
    /// Returns null and writes to the log if the form can't be loaded.
    static SettingsForm *load(const SettingsFile &file, SettingsReceiver *receiver);

    const SettingsFile &file() const { return m_file; }
    /// Updates all controls to the current settings.
    void settingsChanged();
    /// The form keeps its height when it shows the hint that another layer has to be chosen.
    void putHintOverControls();
    /// Called when the user has edited an option in a widget of the program, which is given by its object name.
    void setOption(const QString &widget, const QString &value);
    void addedToDWidget(DWidget *section) override;

protected:
    bool eventFilter(QObject *object, QEvent *event) override;
    void showEvent(QShowEvent *event) override;

private:
    SettingsForm(const SettingsFile &file, QWidget *content, SettingsReceiver *receiver);
    QString optionOf(const QString &widget) const;
    void bind(QWidget *widget);
    void bindButton(QAbstractButton *button);
    void bindAction(QAbstractButton *button, int number);
    void finishTyping();
    QStringList options() const;

    const SettingsFile m_file;
    QWidget *const m_content;
    SettingsReceiver *const m_receiver;
    QLabel *const m_otherLayerHint; ///< tells why all controls are disabled
    QList<ToolControl *> m_controls;
    QHash<QObject *, ToolControl *> m_resets; ///< labels and sliders that reset a control when they are double-clicked
    QList<QAbstractButton *> m_buttons;       ///< that call a slot of the receiver
    QStringList m_widgetOptions;              ///< of widgets that edit them without a ToolControl
    QPointer<QToolButton> m_resetButton;
};
