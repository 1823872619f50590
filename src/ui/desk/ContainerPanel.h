#pragma once

#include <QObject>
#include <QVariant>

/// Reports when the user chooses other photos in a panel, but not when setState() does.
class ContainerChoice : public QObject
{
    Q_OBJECT

signals:
    void aboutToChange();
    /// `keepOthers`: the choices in other panels remain, as after a click with Ctrl.
    void changed(bool keepOthers);
};

/// A panel in which the user chooses what the browser shows: catalogs, metadata, folders of the disk, the search field.
class ContainerPanel
{
public:
    virtual ~ContainerPanel() = default;

    /// The current choice, as an undo step stores it.
    virtual QVariant state() const = 0;
    /// An invalid state clears the choice.
    virtual void setState(const QVariant &state) = 0;

    ContainerChoice choice;
};
