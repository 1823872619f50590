#include "ui/window/StepProgress.h"

#include "Commands/Commander.h"

#include <QApplication>
#include <QProgressBar>
#include <QProgressDialog>

using namespace std::chrono_literals;

StepProgress::StepProgress(QWidget *window) : QObject(window), m_window(window)
{
    m_showTimer.setSingleShot(true);
    m_showTimer.setInterval(500ms);
    m_refreshTimer.setInterval(100ms);
    connect(&m_showTimer, &QTimer::timeout, this, &StepProgress::show);
    connect(&m_refreshTimer, &QTimer::timeout, this, &StepProgress::showFigure);
    connect(&m_refreshTimer, &QTimer::timeout, this, &StepProgress::keepKeyboard);
    connect(qGuiApp, &QGuiApplication::focusWindowChanged, this, [this](QWindow *focused) {
        if (focused)
            m_focused = focused;
    });
    connect(Commander::the(), &Commander::writing, this, &StepProgress::follow);
    connect(Commander::the(), &Commander::stepFailed, this, [this] { m_step = nullptr; });
}

void StepProgress::follow(const WorkerStep *step, const QString &text)
{
    m_step = step;
    m_text = text;
    if (!step) {
        m_showTimer.stop();
        m_refreshTimer.stop();
        delete m_box;
    } else if (m_box) {
        m_box->setLabelText(text);
        m_box->show(); // the user may have closed the box by cancelling the previous step
    } else {
        m_showTimer.start(); // restarts for each step, as a series of short ones needs no box
    }
}

/// Updates the bar. It only shows activity until the step reports its progress, which steps within one catalog don't.
void StepProgress::showFigure()
{
    const int progress = m_step ? int(m_step->progress) : 0;
    m_bar->setMaximum(progress ? 100 : 0);
    m_bar->setValue(progress);
}

/// Activates the main window if no window has the keyboard focus. When a window closes while the box is open, the focus
/// may be offered to the box, which doesn't accept it. If the last focused window is still open, another program has
/// the focus.
void StepProgress::keepKeyboard()
{
    if (QGuiApplication::focusWindow() || !m_focused || (*m_focused && (*m_focused)->isVisible()))
        return;
    m_focused = m_window->window()->windowHandle(); // so that this happens only once
    m_window->activateWindow();
}

void StepProgress::show()
{
    if (QApplication::activeModalWidget()) // don't cover it: it may be a message about this step
        return m_showTimer.start();
    m_box = new QProgressDialog(m_window);
    m_bar = new QProgressBar; // set directly, because QProgressDialog::setValue() would run an event loop here
    m_box->setBar(m_bar);
    showFigure();
    m_box->setLabelText(m_text);
    // Leaves the keyboard focus to the window, so that users can go on rating photos on a slow disk
    m_box->setWindowFlag(Qt::WindowDoesNotAcceptFocus);
    m_box->setAttribute(Qt::WA_ShowWithoutActivating);
    connect(m_box, &QProgressDialog::canceled, this, [this] {
        m_step = nullptr;
        Commander::the()->cancel();
    });
    m_box->show();
    m_refreshTimer.start();
}
