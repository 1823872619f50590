#include "batch/BatchProcessResultDialog.h"

#include "batch/BatchProcess.h"
#include "ui/DesktopService.h"

#include <QHBoxLayout>
#include <QPushButton>
#include <QTextBrowser>
#include <QUrl>

BatchProcessResultDialog::BatchProcessResultDialog(const BatchProcessResult &result, QWidget *parent)
    : QDialog(parent, Qt::Dialog | Qt::WindowCloseButtonHint)
{
    setAttribute(Qt::WA_DeleteOnClose);
    setWindowTitle(tr("Batch Merge"));
    resize(400, 200);
    auto *text = new QTextBrowser;
    text->setFrameShape(QFrame::NoFrame);
    text->setPlainText(result.toString());
    auto *open = new QPushButton(tr("Go to files"));
    auto *close = new QPushButton(tr("Close"));
    close->setDefault(true);
    auto *row = new QHBoxLayout;
    row->setContentsMargins(10, 6, 10, 6);
    row->addStretch();
    row->addWidget(open);
    row->addWidget(close);
    auto *column = new QVBoxLayout(this);
    column->setContentsMargins(0, 0, 0, 6);
    column->addWidget(text);
    column->addLayout(row);
    connect(open, &QPushButton::clicked, this, [folder = result.directory] { DesktopService::openUrl(QUrl::fromLocalFile(folder)); });
    connect(close, &QPushButton::clicked, this, &QDialog::accept);
}
