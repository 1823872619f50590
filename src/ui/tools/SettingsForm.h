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

/// A tool of the tools panel. It loads its form, and binds the controls in it to the options after which they are named:
/// "exposureval_slider", "exposureval_edit" and "exposureval_label" drive Options::exposureval. It shows what the settings hold, whoever
/// changes them. What else a control does stands in its dynamic properties:
///
/// - `factor`: from stored values to shown ones
/// - `map`: a slider's way, see SliderScale
/// - `switch`: options that a change turns on
/// - `for`: see SettingsReceiver::isOn()
/// - `sets`: of a list, the options that each entry sets
/// - `call`: the receiver's slot that a button calls; `action`: the number of the program's action that it stands for
class SettingsForm : public QWidget, public DWidgetGuest
{
    Q_OBJECT
public:
    /// Null, with a line in the log, if the form can't be loaded.
    static SettingsForm *load(const SettingsFile &file, SettingsReceiver *receiver);

    const SettingsFile &file() const { return m_file; }
    /// Shows all controls as the settings are.
    void settingsChanged();
    void removeLayerHint();
    /// From a widget of the program, by its object name.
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
    QLabel *m_otherLayerHint; ///< why all is off; null where the layers' panel says it
    QList<ToolControl *> m_controls;
    QHash<QObject *, ToolControl *> m_resets; ///< labels and sliders, by a double click
    QList<QAbstractButton *> m_buttons;       ///< that call the receiver
    QStringList m_widgetOptions;              ///< of widgets that edit them by themselves
    QPointer<QToolButton> m_resetButton;
};
