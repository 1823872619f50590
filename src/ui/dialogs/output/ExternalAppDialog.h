#pragma once

#include <QDialog>

class QLabel;
class QLineEdit;

/// Asks for a program that opens the output files, and for its arguments, in which "%1" stands for the file.
class ExternalAppDialog : public QDialog
{
    Q_OBJECT

public:
    /// An empty path means no program.
    explicit ExternalAppDialog(QWidget *parent, const QString &program = {}, const QString &arguments = QStringLiteral("%1"));

    QString program() const;
    QString arguments() const;

private:
    void pick();

    QLabel *const m_program;
    QLineEdit *const m_arguments;
};
