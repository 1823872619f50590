#pragma once

#include "ui/desk/ThumbFilter.h"

class CFloatingTool;
class QToolButton;

/// The browser's filter: a button that shows whether photos are filtered, and the panel that it opens.
class FilterControls : public QObject
{
    Q_OBJECT

public:
    /// The panel floats over `window`.
    FilterControls(QWidget *bar, QWidget *window);

    QToolButton *button() const { return m_button; }
    /// Describes the filter for the user. Empty if it lets all photos through.
    static QString summary(const FilterSpec &filter);

private:
    void customFilterChanged(const FilterSpec &filter);

    QToolButton *const m_button;
    CFloatingTool *const m_tool;
};
