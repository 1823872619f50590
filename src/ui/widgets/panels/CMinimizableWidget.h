#pragma once

#include <QWidget>

/// Shows one of two widgets: the full one, or in a narrow strip a small one that stands for it.
class CMinimizableWidget : public QWidget
{
    Q_OBJECT
public:
    explicit CMinimizableWidget(QWidget *parent = nullptr, QWidget *maximized = nullptr, QWidget *minimized = nullptr);

    // The one before is deleted.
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
    /// How wide the strip is.
    void setMinimizedSize(int width) { m_minimizedSize = width; }
    int minimizedSize() const { return m_minimizedSize; }
};
