#pragma once

#include "ui/desk/ThumbFilter.h"

class CFloatingTool;
class QToolButton;

/// Which photos the browser leaves out: a button that shows whether any are, and opens the panel in which the user says so.
class FilterControls : public QObject
{
    Q_OBJECT

public:
    /// The panel floats over the window.
    FilterControls(QWidget *bar, QWidget *window);

    QToolButton *button() const { return m_button; }
    /// What it goes by; empty if it lets all photos through.
    static QString summary(const FilterSpec &filter);

private:
    void customFilterChanged(const FilterSpec &filter);

    QToolButton *const m_button;
    CFloatingTool *const m_tool;
};
