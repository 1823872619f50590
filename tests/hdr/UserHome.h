#pragma once

#include <QTemporaryDir>

/// Replaces the home folder of the developer, who may have presets and settings.
class UserHome : public QTemporaryDir
{
public:
    UserHome() { qputenv("HOME", path().toUtf8()); }
    ~UserHome() { qputenv("HOME", m_before); }

private:
    const QByteArray m_before = qgetenv("HOME");
};
