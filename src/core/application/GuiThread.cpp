#include "core/application/GuiThread.h"

#include <QCoreApplication>
#include <QInputMethod>
#include <QPointer>
#include <QThread>

#include <deque>
#include <mutex>

namespace {

/// A thread-safe queue of calls for the GUI thread. The Qt events only wake that thread, and carry no calls.
class GuiCalls : public QObject
{
public:
    struct Call
    {
        QPointer<QObject> object;
        std::function<void()> run;
    };

    GuiCalls() { moveToThread(QCoreApplication::instance()->thread()); }

    void add(Call call)
    {
        {
            const std::lock_guard lock(m_mutex);
            m_waiting.push_back(std::move(call));
        }
        QCoreApplication::postEvent(this, new QEvent(QEvent::User));
    }

protected:
    void customEvent(QEvent *) override
    {
        Call next;
        {
            const std::lock_guard lock(m_mutex);
            next = std::move(m_waiting.front());
            m_waiting.pop_front();
        }
        if (next.object)
            next.run();
    }

private:
    std::mutex m_mutex;
    std::deque<Call> m_waiting;
};

}

bool isGuiThread()
{
    const QCoreApplication *const application = QCoreApplication::instance();
    return !application || application->thread() == QThread::currentThread();
}

bool hasTextFocus() { return QInputMethod::queryFocusObject(Qt::ImSurroundingText, {}).isValid(); }

void onGuiThread(QObject *object, std::function<void()> call)
{
    static GuiCalls *const calls = new GuiCalls; // never deleted, as other threads may still use it at shutdown
    calls->add({object, std::move(call)});
}
