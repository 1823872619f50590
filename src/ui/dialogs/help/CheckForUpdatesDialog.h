#pragma once

#include <QDialog>

class QTextBrowser;

/// Shows the answer of a web server. Loads nothing that the text refers to, and opens links only in the web browser.
class CheckForUpdatesDialog : public QDialog
{
    Q_OBJECT

public:
    /// Deletes itself when it is closed.
    explicit CheckForUpdatesDialog(QWidget *parent);

    void SetText(const QString &html);
    void present();

private:
    QTextBrowser *const m_textBrowser;

public:
    // --- Neither program uses what follows

    QString text() const;
};
