#pragma once

#include <QDialog>

/// Asks what to do with an unsaved image when the program is to close. Open the dialog, refuse to close, and connect
/// the signals:
///
///     auto *dialog = new CloseDialog(name, this);
///     connect(dialog, &CloseDialog::saveWanted, this, &Page::saveAndClose);
///     connect(dialog, &CloseDialog::closeWanted, window(), &QWidget::close);
///     dialog->open();
class CloseDialog : public QDialog
{
    Q_OBJECT
public:
    /// Deletes itself when it is answered.
    explicit CloseDialog(const QString &imageName, QWidget *parent);

signals:
    /// Close the program only after the image was saved.
    void saveWanted();
    void closeWanted();
};
