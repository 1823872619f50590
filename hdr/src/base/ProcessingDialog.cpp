#include "base/ProcessingDialog.h"

#include <QCloseEvent>
#include <QKeyEvent>
#include <QProgressBar>
#include <QPushButton>
#include <QVBoxLayout>

ProcessingDialog::ProcessingDialog(QueueableTask &line, QWidget *parent)
    : QDialog(parent, Qt::Dialog | Qt::CustomizeWindowHint | Qt::WindowCloseButtonHint)
    , m_line(line)
    , m_progress(new QProgressBar)
    , m_cancel(new QPushButton(tr("Cancel")))
{
    setWindowTitle(tr("Processing"));
    setFixedSize(315, 100);
    m_progress->setFixedHeight(24);
    m_cancel->setFixedSize(73, 21);
    m_cancel->setDefault(true);
    auto *layout = new QVBoxLayout(this);
    layout->setContentsMargins(20, 25, layout->contentsMargins().right(), 7);
    layout->addWidget(m_progress);
    layout->addWidget(m_cancel, 0, Qt::AlignRight);

    connect(m_cancel, &QPushButton::clicked, this, &ProcessingDialog::reject);
    connect(&m_timer, &QTimer::timeout, this, [this] {
        if (const DefaultProgressDelegate *task = m_line.task())
            m_progress->setValue(task->value());
    });
    m_timer.start(50);
}

void ProcessingDialog::reject()
{
    m_cancel->setEnabled(false);
    m_line.cancel();
}

void ProcessingDialog::closeEvent(QCloseEvent *event)
{
    event->ignore();
    reject();
}

void ProcessingDialog::keyPressEvent(QKeyEvent *event)
{
    if (event->matches(QKeySequence::Close) || event->matches(QKeySequence::Quit))
        reject();
    else
        QDialog::keyPressEvent(event);
}

ProcessingDialog::Shown::Shown(QueueableTask &line, QWidget *parent) : dialog(new ProcessingDialog(line, parent))
{
    // Not open(): it blocks only the parent, and Qt would send keys to the parent if another dialog was below this one.
    dialog->setModal(true);
    dialog->show();
}

ProcessingDialog::Shown::~Shown()
{
    if (!dialog)
        return;
    dialog->m_timer.stop();
    dialog->hide();
    dialog->deleteLater();
}
