#pragma once

#include <QTemporaryDir>

/// In place of the developer's, with his presets and settings.
class UserHome : public QTemporaryDir
{
public:
    UserHome() { qputenv("HOME", path().toUtf8()); }
    ~UserHome() { qputenv("HOME", m_before); }

private:
    const QByteArray m_before = qgetenv("HOME");
};
