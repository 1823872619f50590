#pragma once

#include <QLabel>

/// A label that emits a signal when it is double-clicked.
class BLabel : public QLabel
{
    Q_OBJECT
public:
    using QLabel::QLabel;

signals:
    void doubleClicked();

protected:
    void mouseDoubleClickEvent(QMouseEvent *event) override
    {
        QLabel::mouseDoubleClickEvent(event);
        emit doubleClicked();
    }
};
