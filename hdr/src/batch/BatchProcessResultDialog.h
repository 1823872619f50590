#pragma once

#include <QDialog>

struct BatchProcessResult;

/// Shows the result of each bracket, and can open the folder with the files.
class BatchProcessResultDialog : public QDialog
{
    Q_OBJECT
public:
    /// Deletes itself when it is closed.
    BatchProcessResultDialog(const BatchProcessResult &result, QWidget *parent);
};
