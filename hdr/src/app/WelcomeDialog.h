#pragma once

#include <QDialog>

class QCheckBox;

/// Tells how the program works: a new user until he has read enough, and everybody who asks for help.
class WelcomeDialog : public QDialog
{
    Q_OBJECT
public:
    /// Whether it still comes by itself.
    static bool isWanted();

    /// The page in the language, or in English.
    WelcomeDialog(const QString &page, const QString &language, QWidget *parent);

private:
    void onClose();

    QCheckBox *const m_enough;
};
