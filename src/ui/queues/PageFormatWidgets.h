#pragma once

#include <QWidget>

class PrintQueue;
class QFormLayout;

/// The settings of one kind of page. Each change is shown and stored immediately.
class PageFormatWidget : public QWidget
{
    Q_OBJECT

protected:
    explicit PageFormatWidget(PrintQueue *queue);

    // Add rows for values of the queue's format
    void addNumber(const QString &label, int &value, int least, int most);
    void addLength(const QString &label, double &value);
    void addFlag(const QString &text, bool &value);
    void addScaling(bool &crop);
    void changed();

    PrintQueue *const m_queue;
    QFormLayout *const m_form;
};

class ContactFormatWidget : public PageFormatWidget
{
    Q_OBJECT

public:
    explicit ContactFormatWidget(PrintQueue *queue);
};

class NxMFormatWidget : public PageFormatWidget
{
    Q_OBJECT

public:
    explicit NxMFormatWidget(PrintQueue *queue);
};

class FixedFormatWidget : public PageFormatWidget
{
    Q_OBJECT

public:
    explicit FixedFormatWidget(PrintQueue *queue);
};

class CustomFormatWidget : public PageFormatWidget
{
    Q_OBJECT

public:
    explicit CustomFormatWidget(PrintQueue *queue);
};
