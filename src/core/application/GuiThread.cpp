#include "core/application/GuiThread.h"

#include <QCoreApplication>
#include <QPointer>
#include <QThread>

#include <deque>
#include <mutex>

namespace {

/// The calls that wait for the GUI thread, under a mutex. Qt's events carry none of them: they only wake that thread.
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

void onGuiThread(QObject *object, std::function<void()> call)
{
    static GuiCalls *const calls = new GuiCalls; // other threads may still ask while the program ends
    calls->add({object, std::move(call)});
}
