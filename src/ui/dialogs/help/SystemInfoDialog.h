#pragma once

#include <QDialog>

class QTextBrowser;

/// Shows information for support about the program and the computer, to be copied as text, and the legal texts.
class SystemInfoDialog : public QDialog
{
    Q_OBJECT

public:
    /// Deletes itself when it is closed.
    explicit SystemInfoDialog(QWidget *parent);

    static QString report();
    /// The part of the report about plug-ins.
    static QString pluginInfo();

private:
    void sysInfoClicked();
    void addDocument(const QString &name, const QString &file, class QDialogButtonBox *buttons);

    QTextBrowser *const m_textBrowser;
};
