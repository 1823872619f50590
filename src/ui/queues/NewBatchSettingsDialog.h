#pragma once

#include "batch/queues/BatchQueue.h"

#include <QDialog>
#include <QPointer>

#include <functional>

class ExportTabWidget;
class OutputPage;
class QComboBox;
class QDialogButtonBox;
class QFormLayout;
class QLineEdit;

/// The settings of a batch queue: its name, the destination of its files, and a tab for each output.
class NewBatchSettingsDialog : public QDialog
{
    Q_OBJECT

public:
    explicit NewBatchSettingsDialog(QWidget *parent = nullptr);

    void setConfig(const BatchQueue &queue);
    void saveConfig(BatchQueue &queue) const;

    /// Lets the user create a queue, as one step. Then calls `then` with the new queue.
    static void makeQueue(std::function<void(BatchQueue *)> then);

private:
    void addOutput(std::unique_ptr<OutputFormat> output);
    QList<OutputPage *> pages() const;
    void followDestination();

    QFormLayout *const m_form;
    QLineEdit *const m_name;
    QComboBox *const m_destination;
    QLineEdit *const m_folder;
    ExportTabWidget *const m_tabs;
    QDialogButtonBox *const m_buttons;
    QString m_job; ///< the name of the next job, if known
    bool m_hasFixedOutputs = false;
    QComboBox *m_source = nullptr; ///< only for downloads
    QLineEdit *m_sourceFolder = nullptr;
};
