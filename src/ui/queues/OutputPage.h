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

/// What can be set of one output. It holds values of its own, which its controls change at once.
class OutputPage : public QWidget
{
    Q_OBJECT

public:
    /// The only output of a queue can't be switched off.
    OutputPage(std::unique_ptr<OutputFormat> values, bool isOnlyOne);
    ~OutputPage() override;

    std::unique_ptr<OutputFormat> output() const { return m_values->clone(); }
    /// What the names of files may hold: the example shows them.
    void setBatch(const QString &name, const QString &job);

private:
    // A row for each value, which follows its control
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
