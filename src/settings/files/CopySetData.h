#pragma once

#include "settings/model/Settings.h"

#include <QKeySequence>
#include <QObject>
#include <QPointer>
#include <QShortcut>

#include <memory>

/// A choice of adjustments that a shortcut copies from the edited version to the clipboard.
class CopySetData : public QObject
{
    Q_OBJECT
public:
    enum CopyLayers { NoLayers, AllLayers, CurrentLayer, HealLayer };

    /// Its main layer names the options to be copied; their values don't matter. May be null.
    std::unique_ptr<Settings> settings;
    QString name;        ///< of the file, without its ending
    QString displayName; ///< the same in the user's language
    QKeySequence shortcut;
    CopyLayers layers = NoLayers;
    bool modified = false;

    /// Makes the other one a copy of this one, without registering its shortcut.
    void copy(CopySetData *to) const;
    void copyLayers(int choice);

    /// What it copies from a version's settings.
    Settings copyFrom(const Settings &edited) const;

    /// Replaces what was registered; null for none.
    void registerShortcut(QShortcut *shortcut);
    QShortcut *registeredShortcut() const { return m_registered; }

public slots:
    void trigger();
    void triggerAmbiguous();

private:
    QPointer<QShortcut> m_registered;
};
