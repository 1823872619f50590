#pragma once

#include <QDialog>

class QCheckBox;

/// Tells a new user how the program works, until he has read enough.
class WelcomeDialog : public QDialog
{
    Q_OBJECT
public:
    /// Whether the user still wants to see it.
    static bool isWanted();

    /// The page in the language, or in English.
    WelcomeDialog(const QString &page, const QString &language, QWidget *parent);

private:
    void onClose();

    QCheckBox *const m_enough;
};
