#pragma once

#include <QEvent>

/// Asks a page, synchronously, whether the program may close: its handler returns true when it may.
class CloseEvent : public QEvent
{
public:
    CloseEvent() : QEvent(eventType()) {}

    static QEvent::Type eventType()
    {
        static const auto type = static_cast<QEvent::Type>(QEvent::registerEventType());
        return type;
    }
};
