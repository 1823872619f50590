#pragma once

#include <QDialog>

class QTextBrowser;

/// What somebody who helps the user needs to know of the program and the machine, as a text to be copied; and the program's legal texts.
class SystemInfoDialog : public QDialog
{
    Q_OBJECT

public:
    /// Deletes itself when it is closed.
    explicit SystemInfoDialog(QWidget *parent);

    static QString report();
    /// The part of it about plug-ins.
    static QString pluginInfo();

private:
    void sysInfoClicked();
    void addDocument(const QString &name, const QString &file, class QDialogButtonBox *buttons);

    QTextBrowser *const m_textBrowser;
};
