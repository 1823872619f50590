#pragma once

#include <QCheckBox>
#include <QDialog>

#include <memory>

namespace Ui { class WarningWidget; }

/// Asks the user a yes-or-no question, or tells something. The user may tick that he doesn't want to see it again: from
/// then on the same use, known by its setting name, is accepted at once.
///
///     CWarningDialog question(tr("Move Folder?"), "MoveContainer", window, text, tr("Move"), QString());
///     if (question.runWarning()) ...
///     CWarningDialog::inform(window, title, text);   // always shown
class CWarningDialog : public QDialog
{
    Q_OBJECT
public:
    /// Empty button texts leave "Yes" and "Cancel".
    CWarningDialog(const QString &title, const QString &settingName, QWidget *parent, const QString &text,
                   const QString &acceptText, const QString &cancelText);
    ~CWarningDialog() override;

    virtual bool runWarning();
    /// With an "OK" button only.
    virtual bool runInform();
    /// False for what must always be asked.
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

/// Asks with a second check box, for what can do harm: it is never ticked before the user does so, and a hidden question leaves it out.
class CDualWarningDialog : public CWarningDialog
{
    Q_OBJECT
public:
    /// A second line of `choiceText` is shown as an explanation below the box.
    CDualWarningDialog(const QString &title, const QString &settingName, const QString &choiceText, QWidget *parent, const QString &text,
                       const QString &acceptText);

    using CWarningDialog::runWarning;
    virtual bool runWarning(bool &choice);

private:
    QCheckBox m_choice;
};
