#pragma once

#include "Asset/naming/RenameFormats.h"
#include "catalog/jobs/CatalogChores.h"
#include "core/values/DbID.h"

#include <QDialog>

class QCheckBox;
class QComboBox;
class QDialogButtonBox;
class QLabel;
class QLineEdit;
class QSpinBox;

/// Asks for the template by which photos are renamed, and shows the new name of one of them.
class RenameDialog : public QDialog
{
    Q_OBJECT

public:
    /// Deletes itself when it is closed. `example`: the photo for the preview. If `isOnlyOne`, the user edits its name.
    RenameDialog(const DbID &example, bool isOnlyOne, QWidget *parent);

    // Valid once the dialog is accepted
    QString format() const;
    bool renamesDerived() const;
    int start() const;
    QString jobName() const;

public slots:
    void accept() override;

private:
    void proposeName();
    void chooseFormat(int place);
    void saveFormat();
    void updatePreview();

    const DbID m_example;
    RenameFormats m_formats;
    QComboBox *const m_choice;
    QLineEdit *const m_format;
    QLabel *const m_preview, *const m_note;
    QComboBox *const m_jobName;
    QSpinBox *const m_start;
    QCheckBox *const m_restartsJob, *const m_derived;
    QDialogButtonBox *const m_buttons;
    CatalogChores m_name, m_renamed; ///< read the current name, and create the preview
};
