#pragma once

#include <QObject>

/// Sends F2 and Delete to the list that has the focus, in the window and its floating panels. Elsewhere, these keys
/// rename and remove the photo.
class ItemKeys : public QObject
{
    Q_OBJECT
public:
    explicit ItemKeys(QWidget *window);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;
};
