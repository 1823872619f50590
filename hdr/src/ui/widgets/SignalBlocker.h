#pragma once

#include <QSignalBlocker>

#include <initializer_list>
#include <vector>

/// Blocks the signals of several widgets until it is destroyed.
class SignalBlocker
{
public:
    SignalBlocker(std::initializer_list<QObject *> objects) : m_blocked(objects.begin(), objects.end()) {}

private:
    std::vector<QSignalBlocker> m_blocked;
};
