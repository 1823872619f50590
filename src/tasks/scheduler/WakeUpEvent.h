#pragma once

#include <QEvent>

/// Wakes an object of another thread. It carries nothing: data goes through queues under a mutex.
class WakeUpEvent : public QEvent
{
public:
    explicit WakeUpEvent(int type) : QEvent(Type(type)) {}

#ifdef __SANITIZE_THREAD__
    // Qt, which isn't built for ThreadSanitizer, frees posted events unseen: their memory, used again, would look like a race.
    static void operator delete(void *) {}
#endif
};
