#pragma once

#include <QDialog>

struct BatchProcessResult;

/// Says what has become of the brackets, and leads to the files.
class BatchProcessResultDialog : public QDialog
{
    Q_OBJECT
public:
    /// Goes by itself once it is closed.
    BatchProcessResultDialog(const BatchProcessResult &result, QWidget *parent);
};
