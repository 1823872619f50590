#pragma once

#include <QDialog>

class QCheckBox;

/// Asks whether to delete the selected versions, and what to do with their masters and files. Remembers the answers.
class DeletePrompt : public QDialog
{
    Q_OBJECT

public:
    explicit DeletePrompt(QWidget *parent);

    bool skipsMasters() const;
    /// Always false if the masters are kept.
    bool deletesFiles() const;
    void accept() override;

private:
    QCheckBox *const m_noMasterVersions;
    QCheckBox *const m_deleteFiles;
};
