#pragma once

#include <QDialog>

class QCheckBox;
class QDoubleSpinBox;
class QSpinBox;

/// Asks how much output files are sharpened.
///
///     OutputSharpeningDialog dialog(this, values);
///     if (dialog.exec() == QDialog::Accepted)
///         values = dialog.values();
class OutputSharpeningDialog : public QDialog
{
    Q_OBJECT

public:
    struct Values
    {
        int amount = 100;
        float radius = 0.8f;
        int threshold = 0;
        bool enabled = false;
    };

    explicit OutputSharpeningDialog(QWidget *parent, const Values &values);

    Values values() const;

private:
    QSpinBox *const m_amount;
    QDoubleSpinBox *const m_radius;
    QSpinBox *const m_threshold;
    QCheckBox *const m_enabled;
};
