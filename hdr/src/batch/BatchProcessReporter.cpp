#include "batch/BatchProcessReporter.h"

#include "base/QueueableTask.h"

#include <QFileInfo>
#include <QHBoxLayout>
#include <QLabel>
#include <QProgressBar>

BatchProcessReporter::BatchProcessReporter(const QueueableTask &line, QWidget *parent)
    : QWidget(parent), m_line(line), m_progress(new QProgressBar), m_file(new QLabel), m_count(new QLabel)
{
    m_progress->setTextVisible(false);
    auto *row = new QHBoxLayout;
    row->addWidget(m_file, 1);
    row->addWidget(m_count);
    auto *column = new QVBoxLayout(this);
    column->addWidget(m_progress);
    column->addLayout(row);
    hide();
    m_timer.setInterval(50);
    connect(&m_timer, &QTimer::timeout, this, [this] {
        if (const DefaultProgressDelegate *task = m_line.task())
            m_progress->setValue(task->value());
    });
}

void BatchProcessReporter::setBusy(bool busy)
{
    setVisible(busy);
    if (busy)
        m_timer.start();
    else
        m_timer.stop();
}

void BatchProcessReporter::updateFileLabel(const QString &path)
{
    m_file->setText(m_file->fontMetrics().elidedText(QFileInfo(path).fileName(), Qt::ElideRight, m_file->width()));
}

void BatchProcessReporter::updateCountLabel(int done, int count)
{
    m_count->setText(QStringLiteral("%0/%1").arg(done).arg(count));
}
