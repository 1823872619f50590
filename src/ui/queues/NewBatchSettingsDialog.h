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

/// What a batch queue is called, where its files go, and a tab for each of its outputs.
class NewBatchSettingsDialog : public QDialog
{
    Q_OBJECT

public:
    explicit NewBatchSettingsDialog(QWidget *parent = nullptr);

    void setConfig(const BatchQueue &queue);
    void saveConfig(BatchQueue &queue) const;

    /// Has the user make a new queue, which is a step. Calls `then` once it is there.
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
    QString m_job; ///< the next one's name, as far as it is known
    bool m_hasFixedOutputs = false;
    QComboBox *m_source = nullptr; ///< of downloads
    QLineEdit *m_sourceFolder = nullptr;
};
