#include "ui/widgets/StatusBar.h"

#include <QHoverEvent>
#include <QLabel>
#include <QProgressBar>
#include <QShortcut>

StatusBar::StatusBar(QWidget *parent)
    : QStatusBar(parent), m_status(new QLabel(tr("For Help, press F1"))), m_progress(new QProgressBar), m_imageInfo(new QLabel)
{
    setProperty("name", QStringLiteral("statusbar"));
    m_progress->setAlignment(Qt::AlignRight | Qt::AlignVCenter);
    m_imageInfo->setAlignment(Qt::AlignRight | Qt::AlignVCenter);
    m_imageInfo->setContentsMargins(0, 0, 8, 0);
    addPermanentWidget(m_status, 0);
    addPermanentWidget(m_progress, 1);
    addPermanentWidget(m_imageInfo, 1);
    m_progress->hide();
    setSizeGripEnabled(false);
    connect(new QShortcut(Qt::Key_Escape, this), &QShortcut::activated, this, &StatusBar::cancelled);
}

void StatusBar::notifyActionStarted(const QString &description, int value)
{
    m_imageInfo->hide();
    m_progress->show();
    m_status->setText(tr("Press ESC to Abort") + u'\t' + description);
    notifyProgressValueChanged(value);
}

void StatusBar::notifyProgressValueChanged(int value)
{
    // A maximum of 0 shows only that the task runs. Many filters report no progress.
    m_progress->setMaximum(value > 0 ? 100 : 0);
    m_progress->setValue(value);
}

void StatusBar::notifyActionEnd()
{
    m_progress->hide();
    m_imageInfo->show();
    m_status->clear();
}

void StatusBar::updateStatus(const QString &text)
{
    m_status->setText(text);
}

void StatusBar::updateImageInfo(const QString &info)
{
    m_imageInfo->setText(info);
}

HDRToolBar::HDRToolBar(QWidget *parent) : QToolBar(parent)
{
    setMouseTracking(true);
    setAttribute(Qt::WA_Hover);
}

bool HDRToolBar::event(QEvent *event)
{
    if (m_notifier && m_notifier->statusBar && (event->type() == QEvent::HoverMove || event->type() == QEvent::HoverLeave)) {
        const QAction *action = event->type() == QEvent::HoverMove
            ? actionAt(static_cast<QHoverEvent *>(event)->position().toPoint()) : nullptr;
        const bool hasTip = action && action->property("SyncStatusBar").toBool();
        m_notifier->statusBar->updateStatus(hasTip ? action->statusTip() : m_notifier->mainText);
    }
    return QToolBar::event(event);
}
