#pragma once

#include <QObject>

/// Makes F2 rename the current item of the focused list. Elsewhere in the window, this key renames the photo.
class ItemKeys : public QObject
{
    Q_OBJECT
public:
    explicit ItemKeys(QWidget *window);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;
};
