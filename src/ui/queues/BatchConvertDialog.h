#pragma once

#include <QDialog>

class Queue;

/// Sends all photos of a folder to a batch queue. No catalog has to know them.
class BatchConvertDialog : public QDialog
{
    Q_OBJECT

public:
    static void staticDoConvert();

private:
    BatchConvertDialog(const QList<Queue *> &queues, QWidget *parent);
};
