#pragma once

#include "ui/tools/FineTuneStep.h"

#include <QWidget>

#include <cmath>

class HDRTool;

/// The options of a retouching tool, and the tool itself. The panel emits what the user wants to do, and the page does
/// it. The status tip explains how to use the tool.
class ToolPanel : public QWidget
{
    Q_OBJECT
public:
    using QWidget::QWidget;

    /// Returns the tool that works on the image.
    virtual HDRTool *tool() = 0;
    /// Called after a step of any tool was undone or redone.
    virtual void showStep(const FineTuneOptions &options, bool undone) = 0;
    /// Called when Escape is pressed while no task runs.
    virtual void cancel() {}
    /// Called before the image is saved.
    virtual void finish() {}

signals:
    void applied(const FineTuneOptions &options);
    /// A stroke continues with this dab.
    void brushed(const CloneBrushOptions &dab);
    void strokeEnded();
    void statusTipChanged(const QString &tip);
};

/// Returns the nearest pixel. Halves are rounded up.
inline QPoint roundedPoint(const QPointF &point)
{
    return {int(std::floor(point.x() + 0.5)), int(std::floor(point.y() + 0.5))};
}
