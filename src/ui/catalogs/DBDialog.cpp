/*
 * Shows the catalog tree in a modal dialog, with buttons that trigger the desk's actions for
 * opening and creating catalogs. chooseCatalog() wraps it in one blocking call.
 */
#include "ui/catalogs/DBDialog.h"

#include "ui/catalogs/DBModel.h"
#include "ui/catalogs/DBView.h"
#include "ui/desk/Desk.h"
#include "ui/widgets/ClosingButtons.h"
#include "ui/widgets/WindowInFront.h"

#include <QPushButton>
#include <QVBoxLayout>

DBDialog::DBDialog(QWidget *parent, Qt::WindowFlags flags) : QDialog(parent, flags), m_view(new DBView(this, "databaseview"))
{
    setModal(true);
    m_view->setModel(new DBModel(m_view));
    m_view->setFrameShape(QFrame::NoFrame);
    // The tree serves only for choosing here, so renaming, the context menu and drops are turned
    // off.
    m_view->setEditTriggers(QAbstractItemView::NoEditTriggers);
    m_view->setContextMenuPolicy(Qt::PreventContextMenu);
    m_view->setAcceptDrops(false);
    auto *const rows = new QVBoxLayout(this);
    rows->addWidget(m_view);

    QDialogButtonBox *const buttons = closingButtons(this);
    for (const int id : {ActionTable::OpenCatalog, ActionTable::NewCatalog}) {
        QAction *const action = Desk::instance().actions[id];
        if (!action)
            continue;
        QPushButton *const button = buttons->addButton(action->text(), QDialogButtonBox::ActionRole);
        // Otherwise the Enter key could press this button instead of accepting the dialog.
        button->setAutoDefault(false);
        button->setEnabled(action->isEnabled());
        // The action is not the dialog's own. With the button as context, the connection ends when
        // the button goes.
        connect(action, &QAction::changed, button, [=] { button->setEnabled(action->isEnabled()); });
        connect(button, &QPushButton::clicked, action, &QAction::trigger);
    }
    rows->addWidget(buttons);
}

DbIndex DBDialog::chooseCatalog(const QString &title, DbIndex proposed)
{
    DBDialog dialog(windowInFront());
    dialog.setWindowTitle(title);
    // Row 1 is the catalog's top folder.
    if (proposed)
        dialog.view()->openToID({proposed, 1});
    // The view is asked while the dialog still exists; it is destroyed on return.
    return dialog.exec() == Accepted ? dialog.view()->catalog() : 0;
}
