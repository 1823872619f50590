#pragma once

#include <QDialog>

class QCheckBox;

/// Explains how the program works. Opens at every start until the user disables that, and when the user asks for help.
class WelcomeDialog : public QDialog
{
    Q_OBJECT
public:
    /// True if the dialog still opens at every start.
    static bool isWanted();

    /// Shows the page in this language, or in English if there is no translation.
    WelcomeDialog(const QString &page, const QString &language, QWidget *parent);

private:
    void onClose();

    QCheckBox *const m_enough;
};
