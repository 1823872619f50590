#include "ui/dialogs/help/CheckForUpdatesDialog.h"

#include <QDesktopServices>
#include <QDialogButtonBox>
#include <QTextBrowser>
#include <QVBoxLayout>

namespace {

class BareBrowser : public QTextBrowser
{
protected:
    QVariant loadResource(int, const QUrl &) override { return QByteArray(); }
};

}

CheckForUpdatesDialog::CheckForUpdatesDialog(QWidget *parent)
    : QDialog(parent)
    , m_textBrowser(new BareBrowser)
{
    setAttribute(Qt::WA_DeleteOnClose);
    setWindowTitle(tr("Check For Updates"));
    m_textBrowser->setFrameShape(QFrame::NoFrame);
    m_textBrowser->setOpenLinks(false);
    connect(m_textBrowser, &QTextBrowser::anchorClicked, this, [](const QUrl &link) {
        if (link.scheme() == QLatin1String("https"))
            QDesktopServices::openUrl(link);
    });
    auto *const buttons = new QDialogButtonBox(QDialogButtonBox::Ok);
    connect(buttons, &QDialogButtonBox::accepted, this, &QDialog::accept);
    auto *const column = new QVBoxLayout(this);
    column->addWidget(m_textBrowser);
    column->addWidget(buttons);
    resize(460, 250);
    SetText(tr("Connecting to the server. Please wait..."));
}

void CheckForUpdatesDialog::SetText(const QString &html) { m_textBrowser->setHtml(html); }
QString CheckForUpdatesDialog::text() const { return m_textBrowser->toPlainText(); }

void CheckForUpdatesDialog::present()
{
    show();
    raise();
    activateWindow();
}
