#pragma once

#include <QCheckBox>
#include <QDialog>

#include <memory>

namespace Ui { class WarningWidget; }

/// Asks the user a yes-or-no question, or shows a message. The user can choose not to see it again: from then on,
/// questions with the same setting name aren't shown, and count as accepted.
///
///     CWarningDialog question(tr("Move Folder?"), "MoveContainer", window, text, tr("Move"), QString());
///     if (question.runWarning()) ...
///     CWarningDialog::inform(window, title, text);   // always shown
class CWarningDialog : public QDialog
{
    Q_OBJECT
public:
    /// If a button text is empty, the button is called "Yes" or "Cancel".
    CWarningDialog(const QString &title, const QString &settingName, QWidget *parent, const QString &text,
                   const QString &acceptText, const QString &cancelText);
    ~CWarningDialog() override;

    virtual bool runWarning();
    /// Only shows an "OK" button.
    virtual bool runInform();
    /// Pass false if the dialog must always be shown.
    virtual void setIgnoreWarning(bool mayBeHidden);

    static void inform(QWidget *parent, const QString &title, const QString &text);

public slots:
    virtual void on_btnCancel_clicked();
    virtual void on_btnAccept_clicked();

protected:
    std::unique_ptr<Ui::WarningWidget> m_form;

private:
    QString m_settingName;
    bool m_mayBeHidden = true;
};

/// Asks with a second check box, for a choice that can do harm. The box is never checked in advance. If the user
/// doesn't see the question again, the choice is off.
class CDualWarningDialog : public CWarningDialog
{
    Q_OBJECT
public:
    /// `choiceText`: a second line is shown as an explanation below the box.
    CDualWarningDialog(const QString &title, const QString &settingName, const QString &choiceText, QWidget *parent, const QString &text,
                       const QString &acceptText);

    using CWarningDialog::runWarning;
    virtual bool runWarning(bool &choice);

private:
    QCheckBox m_choice;
};
