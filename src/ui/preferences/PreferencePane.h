#pragma once

#include "core/settings/PreferenceTable.h"

#include <QWidget>

class CIconButton;
class QBoxLayout;
class QFormLayout;
class QLabel;
class QPushButton;

/// Base class of the pages in the preferences. Most pages only bind controls to preferences:
///
///     bind(row(form, tr("Grid sections"), new QSpinBox), &Preferences::cropGridSize);
class PreferencePane : public QWidget
{
    Q_OBJECT

public:
    using QWidget::QWidget;

    /// Called once, when the pane is complete.
    virtual void loadSettings();
    /// Called on "OK" and "Apply".
    virtual void saveSettings();
    /// Called on "Cancel". Only needed to undo changes that have already been applied.
    virtual void cancelChanges() {}
    /// Called after saving. True if the user wants to restart the program.
    virtual bool wantsRestart() const { return false; }

protected:
    using Member = StoredPreference::Member;

    /// The value of a combo box is the index of its current entry.
    void bind(QWidget *control, Member preference);
    /// For values that are only in the settings store. `missing`: the default.
    void bind(QWidget *control, const QString &key, const QVariant &missing);

    /// Adds a widget below the others. With a `stretch`, it takes the remaining height.
    void add(QWidget *widget, int stretch = 0);
    /// Adds an empty group box.
    QWidget *addGroup(const QString &title, int stretch = 0);
    /// Adds a row to a form. The label gets the tooltip, too.
    template<typename Control> static Control *row(QFormLayout *form, const QString &label, Control *control, const QString &tip = {})
    {
        addRow(form, label, control, tip);
        return control;
    }
    static void addRow(QFormLayout *form, const QString &label, QWidget *control, const QString &tip);
    /// Adds a row for buttons below a list, aligned to the right.
    static QBoxLayout *addButtonRow(QBoxLayout *column);
    QPushButton *addButton(QBoxLayout *row, const QString &text, const std::function<void()> &work);
    void addRestartNote();
    /// Creates a button with one of the program's own icons.
    static CIconButton *iconButton(const QString &drawing, const QString &tip);
    static QLabel *wrapped(const QString &text);

private:
    struct Bound
    {
        QWidget *control;
        StoredPreference preference;
    };
    struct Stored
    {
        QWidget *control;
        QString key;
        QVariant missing;
    };
    QList<Bound> m_bound;
    QList<Stored> m_stored;
};
