#pragma once

#include <QDialog>

class QLabel;
class QLineEdit;

/// Chooses a program that is given the output files, and how it is called: "%1" stands for the file.
class ExternalAppDialog : public QDialog
{
    Q_OBJECT

public:
    /// No program is an empty path.
    explicit ExternalAppDialog(QWidget *parent, const QString &program = {}, const QString &arguments = QStringLiteral("%1"));

    QString program() const;
    QString arguments() const;

private:
    void pick();

    QLabel *const m_program;
    QLineEdit *const m_arguments;
};
