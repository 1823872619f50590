#pragma once

#include <QEvent>

/// Wakes an object of another thread. The event has no data: pass data in a queue that a mutex guards.
class WakeUpEvent : public QEvent
{
public:
    explicit WakeUpEvent(int type) : QEvent(Type(type)) {}

#ifdef __SANITIZE_THREAD__
    // ThreadSanitizer doesn't see how Qt, which isn't built with it, deletes posted events. It would report a race when
    // their memory is used again, so the memory is never freed.
    static void operator delete(void *) {}
#endif
};
