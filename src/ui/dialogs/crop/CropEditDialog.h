#pragma once

#include "ui/dialogs/crop/CropSettings.h"

#include <QDialog>

class QDoubleSpinBox;
class QLineEdit;
class QRadioButton;

/// Edits a shape for crops.
///
///     CropEditDialog dialog(this);
///     dialog.cropSettings(&preset);
///     if (dialog.exec() == QDialog::Accepted)
///         preset = *dialog.cropSettings();
class CropEditDialog : public QDialog
{
    Q_OBJECT

public:
    explicit CropEditDialog(QWidget *parent);

    void cropSettings(const CropSettings *preset);
    const CropSettings *cropSettings() const { return &m_preset; }

    void accept() override;

private:
    void showDecimals();

    CropSettings m_preset;
    QLineEdit *const m_name;
    QDoubleSpinBox *const m_width;
    QDoubleSpinBox *const m_height;
    QRadioButton *const m_aspect;
    QRadioButton *const m_pixels;
};
