#pragma once

#include <QEvent>

/// Asks a page whether the program may close. Sent synchronously; the page's event handler returns true if it may.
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
