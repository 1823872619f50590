#include "ui/window/StepProgress.h"

#include "Commands/Commander.h"

#include <QApplication>
#include <QProgressBar>
#include <QProgressDialog>

using namespace std::chrono_literals;

StepProgress::StepProgress(QWidget *window) : QObject(window), m_window(window)
{
    m_moment.setSingleShot(true);
    m_moment.setInterval(500ms);
    m_clock.setInterval(100ms);
    connect(&m_moment, &QTimer::timeout, this, &StepProgress::show);
    connect(&m_clock, &QTimer::timeout, this, &StepProgress::showFigure);
    connect(&m_clock, &QTimer::timeout, this, &StepProgress::keepKeyboard);
    connect(qGuiApp, &QGuiApplication::focusWindowChanged, this, [this](QWindow *focused) {
        if (focused)
            m_focused = focused;
    });
    connect(Commander::the(), &Commander::writing, this, &StepProgress::follow);
    connect(Commander::the(), &Commander::stepFailed, this, [this] { m_step = nullptr; });
}

void StepProgress::follow(const LongStep *step, const QString &text)
{
    m_step = step;
    m_text = text;
    if (!step) {
        m_moment.stop();
        m_clock.stop();
        delete m_box;
    } else if (m_box) {
        m_box->setLabelText(text);
        m_box->show(); // the user may have cancelled the one before
    } else {
        m_moment.start(); // anew for each step: many short ones in a row, as while rating photos, are no long one
    }
}

/// Until the step can say how far it is, as within one catalog, the bar only moves.
void StepProgress::showFigure()
{
    const int progress = m_step ? int(m_step->progress) : 0;
    m_bar->setMaximum(progress ? 100 : 0);
    m_bar->setValue(progress);
}

/// If a window closes while the box is there, its keyboard may be offered to the box, and so go to nobody. Where the window is still open,
/// another program has it.
void StepProgress::keepKeyboard()
{
    if (QGuiApplication::focusWindow() || !m_focused || (*m_focused && (*m_focused)->isVisible()))
        return;
    m_focused = m_window->window()->windowHandle(); // once is enough
    m_window->activateWindow();
}

void StepProgress::show()
{
    if (QApplication::activeModalWidget()) // the step may be done, and have something to say: that isn't covered
        return m_moment.start();
    m_box = new QProgressDialog(m_window);
    m_bar = new QProgressBar; // it is set directly: the dialog's own setValue() would run an event loop in here
    m_box->setBar(m_bar);
    showFigure();
    m_box->setLabelText(m_text);
    // Who rates photos on a slow disk goes on typing: what he asks for waits in line
    m_box->setWindowFlag(Qt::WindowDoesNotAcceptFocus);
    m_box->setAttribute(Qt::WA_ShowWithoutActivating);
    connect(m_box, &QProgressDialog::canceled, this, [this] {
        m_step = nullptr;
        Commander::the()->cancel();
    });
    m_box->show();
    m_clock.start();
}
