#pragma once

#include "core/settings/PreferenceTable.h"

#include <QWidget>

class CIconButton;
class QBoxLayout;
class QFormLayout;
class QLabel;
class QPushButton;

/// A page of the preferences. Most need no more than to say which control stands for which preference:
///
///     bind(row(form, tr("Grid sections"), new QSpinBox), &Preferences::cropGridSize);
class PreferencePane : public QWidget
{
    Q_OBJECT

public:
    using QWidget::QWidget;

    /// Once, when all of the pane is there.
    virtual void loadSettings();
    /// On "OK" and "Apply".
    virtual void saveSettings();
    /// The dialog was cancelled. What it has shown is dropped anyway; this is for what else has to be put back.
    virtual void cancelChanges() {}
    /// After it was saved: the user wants the program to start anew.
    virtual bool wantsRestart() const { return false; }

protected:
    using Member = StoredPreference::Member;

    /// Combo boxes stand for the place of the chosen entry.
    void bind(QWidget *control, Member preference);
    /// For what only the settings store knows.
    void bind(QWidget *control, const QString &key, const QVariant &missing);

    /// Below what is there. With a stretch, it takes the room that is left.
    void add(QWidget *widget, int stretch = 0);
    /// A frame of that title; the caller fills it.
    QWidget *addGroup(const QString &title, int stretch = 0);
    /// The tip belongs to the label, too.
    template<typename Control> static Control *row(QFormLayout *form, const QString &label, Control *control, const QString &tip = {})
    {
        addRow(form, label, control, tip);
        return control;
    }
    static void addRow(QFormLayout *form, const QString &label, QWidget *control, const QString &tip);
    /// For buttons below a list, at the right.
    static QBoxLayout *addButtonRow(QBoxLayout *column);
    QPushButton *addButton(QBoxLayout *row, const QString &text, const std::function<void()> &work);
    void addRestartNote();
    /// With one of the program's drawings.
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
