#pragma once

#include "settings/model/Settings.h"

#include <QKeySequence>
#include <QObject>
#include <QPointer>
#include <QShortcut>

#include <memory>

/// A selection of adjustments that a shortcut copies from the edited version to the clipboard.
class CopySetData : public QObject
{
    Q_OBJECT
public:
    enum CopyLayers { NoLayers, AllLayers, CurrentLayer, HealLayer };

    /// The main layer contains the options to copy; their values don't matter. May be null.
    std::unique_ptr<Settings> settings;
    QString name;        ///< the file name without its extension
    QString displayName; ///< the translated name
    QKeySequence shortcut;
    CopyLayers layers = NoLayers;
    bool modified = false;

    /// Copies all data to another object, but doesn't register the shortcut there.
    void copy(CopySetData *to) const;
    void copyLayers(int choice);

    /// Returns the chosen part of a version's settings.
    Settings copyFrom(const Settings &edited) const;

    /// Replaces the registered shortcut. Null removes it.
    void registerShortcut(QShortcut *shortcut);
    QShortcut *registeredShortcut() const { return m_registered; }

public slots:
    void trigger();
    void triggerAmbiguous();

private:
    QPointer<QShortcut> m_registered;
};
