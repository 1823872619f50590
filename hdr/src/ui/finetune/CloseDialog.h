#pragma once

#include <QDialog>

/// Asks what to do with a picture that isn't saved yet when the program is to close. Open it, refuse to close, and do what
/// the user wants when he has answered:
///
///     auto *dialog = new CloseDialog(name, this);
///     connect(dialog, &CloseDialog::saveWanted, this, &Page::saveAndClose);
///     connect(dialog, &CloseDialog::closeWanted, window(), &QWidget::close);
///     dialog->open();
class CloseDialog : public QDialog
{
    Q_OBJECT
public:
    /// Goes by itself once it is answered.
    explicit CloseDialog(const QString &imageName, QWidget *parent);

signals:
    /// Close only after that has succeeded.
    void saveWanted();
    void closeWanted();
};
