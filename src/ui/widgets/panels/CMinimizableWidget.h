#pragma once

#include <QWidget>

/// Shows one of two widgets: the full one, or a small one in a narrow strip.
class CMinimizableWidget : public QWidget
{
    Q_OBJECT
public:
    explicit CMinimizableWidget(QWidget *parent = nullptr, QWidget *maximized = nullptr, QWidget *minimized = nullptr);

    // These functions delete the previous widget.
    void setMaximizedWidget(QWidget *widget) { replace(m_maximized, widget); }
    void setMinimizedWidget(QWidget *widget) { replace(m_minimized, widget); }

public slots:
    void minimize() { show(false); }
    void maximize() { show(true); }

private:
    void replace(QWidget *&place, QWidget *widget);
    void show(bool isMaximized);

    QWidget *m_maximized = nullptr;
    QWidget *m_minimized = nullptr;
    int m_minimizedSize = 24;
    bool m_isMaximized = true;

public:
    // --- Neither program uses what follows

    QWidget *maximizedWidget() const { return m_maximized; }
    QWidget *minimizedWidget() const { return m_minimized; }
    /// The width of the strip.
    void setMinimizedSize(int width) { m_minimizedSize = width; }
    int minimizedSize() const { return m_minimizedSize; }
};
