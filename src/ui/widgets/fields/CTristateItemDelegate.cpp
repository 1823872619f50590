#include "ui/widgets/fields/CTristateItemDelegate.h"

#include <QApplication>
#include <QMouseEvent>

bool CTristateItemDelegate::editorEvent(QEvent *event, QAbstractItemModel *model, const QStyleOptionViewItem &option,
                                        const QModelIndex &index)
{
    const bool isCheckable = model->flags(index) & (Qt::ItemIsUserCheckable | Qt::ItemIsUserTristate);
    if (event->type() != QEvent::MouseButtonRelease || !isCheckable)
        return QStyledItemDelegate::editorEvent(event, model, option, index);
    const QVariant state = index.data(Qt::CheckStateRole);
    if (!state.isValid())
        return false;

    QStyleOptionViewItem item(option);
    initStyleOption(&item, index);
    const QStyle *const style = item.widget ? item.widget->style() : QApplication::style();
    const QRect box = style->subElementRect(QStyle::SE_ItemViewItemCheckIndicator, &item, item.widget);
    if (!box.contains(static_cast<QMouseEvent *>(event)->pos()))
        return false;
    return model->setData(index, (state.toInt() + 1) % 3, Qt::CheckStateRole);
}
