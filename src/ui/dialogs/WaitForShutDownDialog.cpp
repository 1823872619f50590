#include "ui/dialogs/WaitForShutDownDialog.h"

#include <QCloseEvent>
#include <QLabel>
#include <QTimer>
#include <QVBoxLayout>

WaitForShutDownDialog::WaitForShutDownDialog(QWidget *parent, const std::function<bool()> &isWorking)
    : QDialog(parent)
{
    setWindowTitle(tr("Glintmark"));
    setCursor(Qt::WaitCursor);
    auto *const label = new QLabel(tr("Glintmark 2 is busy shutting down properly. Please wait until the shutdown is complete."));
    label->setWordWrap(true);
    (new QVBoxLayout(this))->addWidget(label);
    resize(284, 69);
    auto *const polls = new QTimer(this);
    connect(polls, &QTimer::timeout, this, [=, this] {
        if (!isWorking())
            accept();
    });
    polls->start(250);
}

void WaitForShutDownDialog::closeEvent(QCloseEvent *event) { event->ignore(); }
