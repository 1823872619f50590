#pragma once

#include <QObject>

/// Has F2 name the item of a list in which the user is, and not the photo, whose action has that key in the window.
class ItemKeys : public QObject
{
    Q_OBJECT
public:
    explicit ItemKeys(QWidget *window);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;
};
