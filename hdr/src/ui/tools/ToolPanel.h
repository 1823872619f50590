#pragma once

#include "ui/tools/FineTuneStep.h"

#include <QWidget>

#include <cmath>

class HDRTool;

/// The options of a retouching tool, and the tool itself. It says what the user wants done; the page does it. Its status tip
/// tells how the tool is used.
class ToolPanel : public QWidget
{
    Q_OBJECT
public:
    using QWidget::QWidget;

    /// What the user works with on the picture.
    virtual HDRTool *tool() = 0;
    /// The page's picture had a step taken back or made again, by whatever tool.
    virtual void showStep(const FineTuneOptions &options, bool undone) = 0;
    /// Escape was pressed while nothing runs.
    virtual void cancel() {}

signals:
    void applied(const FineTuneOptions &options);
    /// A stroke is under way.
    void brushed(const CloneBrushOptions &dab);
    void strokeEnded();
    void statusTipChanged(const QString &tip);
};

/// The pixel at a place of the picture, halves upwards.
inline QPoint roundedPoint(const QPointF &point)
{
    return {int(std::floor(point.x() + 0.5)), int(std::floor(point.y() + 0.5))};
}
