#pragma once

#include "core/values/DbID.h"

#include <QDialog>

class DBView;

/// Lets the user choose a catalog or a folder in it. Catalogs can also be opened and created here.
///
///     auto *const dialog = new DBDialog(window);
///     dialog->view()->openToID(container);
///     connect(dialog, &QDialog::accepted, this, [=] { use(dialog->view()->selectedContainerIds()); });
///     dialog->open();
class DBDialog : public QDialog
{
    Q_OBJECT

public:
    explicit DBDialog(QWidget *parent, Qt::WindowFlags flags = {});
    /// Implements chooseCatalog() of CatalogChoice.h. Returns 0 if the user cancels.
    static DbIndex chooseCatalog(const QString &title, DbIndex proposed);

    DBView *view() const { return m_view; }

private:
    DBView *const m_view;
};
