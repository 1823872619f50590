#pragma once

#include <QSignalBlocker>

#include <initializer_list>
#include <vector>

/// Lets several widgets take values without telling anybody, until it goes.
class SignalBlocker
{
public:
    SignalBlocker(std::initializer_list<QObject *> objects) : m_blocked(objects.begin(), objects.end()) {}

private:
    std::vector<QSignalBlocker> m_blocked;
};
