#include "frame/PlainTexts.h"

#include <QEvent>
#include <QLabel>
#include <QMessageBox>
#include <QProgressDialog>

bool PlainTexts::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() != QEvent::Polish)
        return false;
    auto *const label = qobject_cast<QLabel *>(watched);
    const auto isInBox = [label] { return qobject_cast<QMessageBox *>(label->parent()) || qobject_cast<QProgressDialog *>(label->parent()); };
    if (label && (m_reach == AllLabels || isInBox()))
        label->setTextFormat(Qt::PlainText);
    return false;
}
