#pragma once

#include <QDialog>

class QCheckBox;
class QComboBox;

/// Asks for the name of a batch job, which its files may bear, and offers those used before. It remembers the last one.
///
///     JobNamePrompt prompt(window);
///     if (prompt.exec() == QDialog::Accepted)
///         job.name = prompt.jobName();
class JobNamePrompt : public QDialog
{
    Q_OBJECT

public:
    explicit JobNamePrompt(QWidget *parent);

    /// What the user will find there at first.
    static QString proposed();
    QString jobName() const;
    /// Counts the job's photos from 1 again, if the user wants that.
    void accept() override;

private:
    QComboBox *const m_name;
    QCheckBox *const m_resets;
};
