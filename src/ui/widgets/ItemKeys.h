#pragma once

#include <QPointer>
#include <QWidget>

/// Marks a widget that isn't a list, but has items that Delete removes.
struct HasItems {};

/// Delete removes what the user has clicked last: a photo, an item of a list, or what is being drawn in the picture.
/// Folders and filters only choose photos, so after a click there, the key is for the selected photo.
///
/// F2 renames the item of the list that has the focus, or else the photo. Ctrl+A selects all items of a list that can
/// have several selected, or else all photos.
///
/// Keys with another sign than on American keyboards trigger their commands from any list, too.
class ItemKeys : public QObject
{
    Q_OBJECT
public:
    explicit ItemKeys(QWidget *window);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    QObject *owner(QWidget *focus);

    QPointer<QWidget> m_clicked; ///< has items. Null if a photo was clicked or selected later
};
