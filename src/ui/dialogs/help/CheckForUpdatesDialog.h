#pragma once

#include <QDialog>

class QTextBrowser;

/// Shows what a web server has said. It loads nothing that the text names, and opens its links only in the browser.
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
