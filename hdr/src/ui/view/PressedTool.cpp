#include "ui/view/PressedTool.h"

#include <QGraphicsSceneMouseEvent>
#include <QPixmap>

void PressedTool::setToolCursor(const QString &path)
{
    m_cursor = QCursor(QPixmap(path));
    setCursor(m_cursor);
    emit toolCursorChanged();
}

void PressedTool::mousePressEvent(QGraphicsSceneMouseEvent *event)
{
    event->accept();
    if (event->button() == Qt::LeftButton)
        emit pressed(event->pos());
}
