#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "print/PrintQueue.h"

#include <QDialog>

class PagePreview;
class QFormLayout;
class QPushButton;
class QTreeWidget;

/// Shows the pages of a print queue, its settings and its photos. Changes apply immediately. The dialog is only modal
/// if it asks whether to print.
class PrintQueueDialog : public QDialog
{
    Q_OBJECT

public:
    PrintQueueDialog(PrintQueue *queue, QWidget *parent, bool isQuestion);

protected:
    void done(int result) override;
    void showEvent(QShowEvent *event) override;
    void keyPressEvent(QKeyEvent *event) override;
    void dragEnterEvent(QDragEnterEvent *event) override;
    void dropEvent(QDropEvent *event) override;

private:
    QWidget *createPreview();
    QWidget *createLayoutControls();
    void addPaper(QFormLayout *form);
    void addPrinter(QFormLayout *form);
    void addOutput(QFormLayout *form);
    QWidget *createPresets();
    QWidget *createResult();
    void changed();
    void followPhotos();
    void removeSelected();

    PrintQueue *const m_queue;
    const bool m_isQuestion;
    PagePreview *const m_preview;
    QTreeWidget *const m_photos;
    QPushButton *const m_print, *const m_pause, *const m_remove;
    CatalogChores m_chores;
};
