#pragma once

#include <QDialog>

class QCheckBox;
class QComboBox;

/// Corrects the photo being edited automatically. The user chooses how much of its tint is removed. The choice that was
/// accepted last is proposed again.
class AutoCorrectionDialog : public QDialog
{
    Q_OBJECT

public:
    /// Deletes itself when it is closed.
    explicit AutoCorrectionDialog(QWidget *parent);

    void accept() override;

private:
    void reset();

    QCheckBox *const m_tint;
    QComboBox *const m_tintType;
};
