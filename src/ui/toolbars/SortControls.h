#pragma once

#include <QObject>

class QComboBox;
class QToolButton;

/// The controls for the browser's sort key and order, which are stored for the next run.
class SortControls : public QObject
{
    Q_OBJECT

public:
    explicit SortControls(QWidget *parent);

    QComboBox *chooser() const { return m_chooser; }
    QToolButton *orderButton() const { return m_order; }

private:
    void showOrder();

    QComboBox *const m_chooser;
    QToolButton *const m_order;
};
