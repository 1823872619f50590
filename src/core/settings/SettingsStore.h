#pragma once

#include <QSettings>

/// The program's settings store. Unlike that of a plain QSettings its file is replaced only by a whole one: on a full disk the
/// old one stays.
class SettingsStore : public QSettings
{
public:
    SettingsStore();
};
