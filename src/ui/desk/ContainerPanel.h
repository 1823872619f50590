#pragma once

#include <QObject>
#include <QVariant>

/// How a panel says that the user chooses something else to be shown. Changes by setState() are no choice.
class ContainerChoice : public QObject
{
    Q_OBJECT

signals:
    void aboutToChange();
    /// `keepOthers`: what is chosen in other panels stays chosen, as after a click with Ctrl.
    void changed(bool keepOthers);
};

/// A panel in which the user chooses what the browser shows: catalogs, metadata, folders of the disk, the search field.
class ContainerPanel
{
public:
    virtual ~ContainerPanel() = default;

    /// What is chosen, for a step of the undo stack.
    virtual QVariant state() const = 0;
    /// An invalid one chooses nothing.
    virtual void setState(const QVariant &state) = 0;

    ContainerChoice choice;
};
