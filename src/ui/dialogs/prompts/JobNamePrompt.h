#pragma once

#include <QDialog>

class QCheckBox;
class QComboBox;

/// Asks for the name of a batch job, which can be a part of file names. Offers previous names, and stores the last one.
///
///     JobNamePrompt prompt(window);
///     if (prompt.exec() == QDialog::Accepted)
///         job.name = prompt.jobName();
class JobNamePrompt : public QDialog
{
    Q_OBJECT

public:
    explicit JobNamePrompt(QWidget *parent);

    /// The name that the prompt shows first.
    static QString proposed();
    QString jobName() const;
    /// If the user wants that, resets the number of the job's next photo to 1.
    void accept() override;

private:
    QComboBox *const m_name;
    QCheckBox *const m_resets;
};
