#pragma once

#include <QDialog>

class Queue;

/// Sends all photos of a folder on the disk to a batch queue. The folder doesn't need to be in a catalog.
class BatchConvertDialog : public QDialog
{
    Q_OBJECT

public:
    static void staticDoConvert();

private:
    BatchConvertDialog(const QList<Queue *> &queues, QWidget *parent);
};
