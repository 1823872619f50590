#pragma once

#include "batch/outputs/OutputFormat.h"
#include "catalog/jobs/CatalogChores.h"

#include <QWidget>

class QCheckBox;
class QComboBox;
class QFormLayout;
class QLineEdit;
class QPushButton;
class QSpinBox;

/// The settings of one output. The controls change a copy of the output immediately.
class OutputPage : public QWidget
{
    Q_OBJECT

public:
    /// `isOnlyOne`: the only output of a queue can't be switched off.
    OutputPage(std::unique_ptr<OutputFormat> values, bool isOnlyOne);
    ~OutputPage() override;

    std::unique_ptr<OutputFormat> output() const { return m_values->clone(); }
    /// Sets the names of the queue and the job, for the example of a file name.
    void setBatch(const QString &name, const QString &job);

private:
    // Create controls that change `value`
    QCheckBox *flag(const QString &text, bool &value);
    QSpinBox *number(int &value, int least, int most);
    QComboBox *choice(int &value, const QStringList &texts);
    QLineEdit *text(QString &value, const QString &toolTip);

    void addNames(OutputFormat &output);
    void addPicture(FileOutputFormat &output);
    void addSize(FileOutputFormat &output);
    void addPostProcessing(FileOutputFormat &output);
    void addGallery(GalleryOutputFormat &output);
    void addCopy(CopyOutputFormat &output);
    void showExample();

    const std::unique_ptr<OutputFormat> m_values;
    QFormLayout *const m_form;
    QPushButton *const m_presets;
    class QLabel *m_example = nullptr;
    QString m_batch, m_job;
    CatalogChores m_chores;
};
