#include "ui/dialogs/help/CheckForUpdatesDialog.h"

#include "ui/widgets/ClosingButtons.h"

#include <QDesktopServices>
#include <QRegularExpression>
#include <QTextBrowser>
#include <QVBoxLayout>

CheckForUpdatesDialog::CheckForUpdatesDialog(QWidget *parent)
    : QDialog(parent)
    , m_textBrowser(new QTextBrowser)
{
    setAttribute(Qt::WA_DeleteOnClose);
    setWindowTitle(tr("Check for Updates"));
    m_textBrowser->setFrameShape(QFrame::NoFrame);
    m_textBrowser->setOpenLinks(false);
    connect(m_textBrowser, &QTextBrowser::anchorClicked, this, [](const QUrl &link) {
        if (link.scheme() == QLatin1String("https"))
            QDesktopServices::openUrl(link);
    });
    QDialogButtonBox *const buttons = closingButtons(this, QDialogButtonBox::Ok);
    auto *const column = new QVBoxLayout(this);
    column->addWidget(m_textBrowser);
    column->addWidget(buttons);
    resize(460, 250);
    SetText(tr("Connecting to the server. Please wait..."));
}

/// Keeps paragraphs, emphasis and links. With nested tables, for instance, a server could block the program forever.
static QString plainMarkup(const QString &html)
{
    constexpr int longest = 10000;
    static const QRegularExpression unseen(QStringLiteral("<!--.*?(-->|$)|<(head|style|script)\\b.*?(</\\2\\s*>|$)"),
                                           QRegularExpression::CaseInsensitiveOption | QRegularExpression::DotMatchesEverythingOption);
    static const QRegularExpression tag(QStringLiteral("<(/?)(\\w*)([^>]*)(>|$)"));
    static const QRegularExpression target(QStringLiteral("\\bhref\\s*=\\s*[\"']?(https://[^\"'\\s]+)"), QRegularExpression::CaseInsensitiveOption);
    static const QStringList kept{QStringLiteral("b"), QStringLiteral("strong"), QStringLiteral("i"), QStringLiteral("em"), QStringLiteral("p"),
                                  QStringLiteral("br"), QStringLiteral("h1"), QStringLiteral("h2"), QStringLiteral("h3"), QStringLiteral("ul"), QStringLiteral("li")};
    const QString text = html.left(longest).remove(unseen);
    QString result;
    qsizetype from = 0;
    for (const QRegularExpressionMatch &match : tag.globalMatch(text)) {
        result += QStringView(text).sliced(from, match.capturedStart() - from);
        from = match.capturedEnd();
        const QString name = match.captured(2).toLower();
        if (kept.contains(name))
            result += u'<' + match.captured(1) + name + u'>';
        else if (name == QLatin1String("a"))
            result += match.captured(1).isEmpty() ? QStringLiteral("<a href=\"%1\">").arg(target.match(match.captured(3)).captured(1)) : QStringLiteral("</a>");
    }
    return result + text.sliced(from);
}

void CheckForUpdatesDialog::SetText(const QString &html) { m_textBrowser->setHtml(plainMarkup(html)); }
QString CheckForUpdatesDialog::text() const { return m_textBrowser->toPlainText(); }

void CheckForUpdatesDialog::present()
{
    show();
    raise();
    activateWindow();
}
