/*
 * Lays a label over the viewport of a view and shows it while the model has no top-level rows. The
 * view needs its model before the call, as the connections stay with that model.
 */
#include "ui/widgets/EmptyHint.h"

#include <QAbstractItemView>
#include <QLabel>
#include <QVBoxLayout>

void showWhileEmpty(QAbstractItemView *view, const QString &hint)
{
    auto *const label = new QLabel(hint);
    label->setWordWrap(true);
    label->setAlignment(Qt::AlignLeft | Qt::AlignTop);
    label->setAttribute(Qt::WA_TransparentForMouseEvents);
    auto *const column = new QVBoxLayout(view->viewport());
    column->setContentsMargins(8, 4, 8, 4);
    column->setSizeConstraint(QLayout::SetNoConstraint);
    column->addWidget(label);

    const QAbstractItemModel *const model = view->model();
    const auto follow = [label, model] { label->setVisible(model->rowCount() == 0); };
    QObject::connect(model, &QAbstractItemModel::rowsInserted, label, follow);
    QObject::connect(model, &QAbstractItemModel::rowsRemoved, label, follow);
    QObject::connect(model, &QAbstractItemModel::modelReset, label, follow);
    // Sets the first state, as no signal reports rows that are already there.
    follow();
}
