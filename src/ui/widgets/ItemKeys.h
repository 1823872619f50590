#pragma once

#include <QAbstractItemView>
#include <QPointer>

/// Sends F2 and Delete to the list that has the focus, in the window and its floating panels. Elsewhere, these keys
/// rename and remove the photo.
///
/// After a click in a list, the photos get the focus back, but Delete stays with the list until the user clicks a photo
/// or presses another key for the photos. After an undo, it can remove the same item again.
class ItemKeys : public QObject
{
    Q_OBJECT
public:
    explicit ItemKeys(QWidget *window);

    /// Sends the next Delete keys to this list, as after a click in it.
    static void keepDeleteFor(QAbstractItemView *list) { s_clicked = list; }

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    static void followClick(const QObject &clicked);
    static bool sendToClicked(QKeyEvent &event);

    static inline QPointer<QAbstractItemView> s_clicked;
};
