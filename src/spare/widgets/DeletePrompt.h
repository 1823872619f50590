#pragma once

#include <QDialog>

class QCheckBox;

/// Asks whether the selected versions shall go, and what becomes of masters and files. The answers are remembered.
class DeletePrompt : public QDialog
{
    Q_OBJECT

public:
    explicit DeletePrompt(QWidget *parent);

    bool skipsMasters() const;
    /// Never if masters stay.
    bool deletesFiles() const;
    void accept() override;

private:
    QCheckBox *const m_noMasterVersions;
    QCheckBox *const m_deleteFiles;
};
