#include "app/WelcomeDialog.h"

#include "base/ProgramFolder.h"

#include <QCheckBox>
#include <QHBoxLayout>
#include <QPushButton>
#include <QScreen>
#include <QSettings>
#include <QTextBrowser>

namespace {

const QString key = QStringLiteral("welcome");
const QString disabled = QStringLiteral("disabled");

QSettings settings()
{
    return QSettings(QStringLiteral("Tamex"), QStringLiteral("Glintmark HDR"));
}

}

bool WelcomeDialog::isWanted()
{
    return settings().value(key).toString() != disabled;
}

WelcomeDialog::WelcomeDialog(const QString &page, const QString &language, QWidget *parent)
    : QDialog(parent, Qt::Dialog | Qt::WindowCloseButtonHint), m_enough(new QCheckBox(tr("Don't show this window again")))
{
    setWindowTitle(tr("Getting Started"));
    setFixedSize(QSize(913, 707).boundedTo(screen()->availableSize() - QSize(0, 60))); // leaves room for the title bar
    setModal(true);
    setAttribute(Qt::WA_DeleteOnClose);
    m_enough->setVisible(isWanted());

    auto *text = new QTextBrowser;
    text->document()->setDocumentMargin(24);
    const QDir pages = programFolder().filePath(QStringLiteral("GettingStartedPage"));
    const QString translated = pages.filePath(language.toUpper() + QLatin1Char('/') + page);
    text->setSource(QUrl::fromLocalFile(QFile::exists(translated) ? translated : pages.filePath(QLatin1String("EN/") + page)));

    auto *close = new QPushButton(tr("Close"));
    close->setFixedWidth(120);
    close->setDefault(true);
    connect(close, &QPushButton::clicked, this, &WelcomeDialog::onClose);
    auto *row = new QHBoxLayout;
    row->setContentsMargins(10, 10, 10, 10);
    row->addWidget(m_enough);
    row->addStretch();
    row->addWidget(close);
    auto *column = new QVBoxLayout(this);
    column->setContentsMargins(0, 0, 0, 0);
    column->setSpacing(0);
    column->addWidget(text, 1);
    column->addLayout(row);
}

void WelcomeDialog::onClose()
{
    if (m_enough->isChecked())
        settings().setValue(key, disabled);
    accept();
}
