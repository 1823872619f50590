#pragma once

#include "ui/tools/CloneBrushTool.h"
#include "ui/tools/ToolPanel.h"

class ComboSpinBox;
class QButtonGroup;
class QComboBox;
class QLabel;

class CloneBrushToolPanel : public ToolPanel
{
    Q_OBJECT
public:
    explicit CloneBrushToolPanel(QWidget *parent = nullptr);

    HDRTool *tool() override { return &m_tool; }
    void showStep(const FineTuneOptions &options, bool undone) override;

    const CloneBrushOptions &options() const { return m_options; }
    void setOptions(const CloneBrushOptions &options);

private:
    void showTip();
    void dabAt(const QPointF &point);
    void paintTo(const QPointF &point);

    CloneBrushOptions m_options;
    QList<std::pair<ComboSpinBox *, int *>> m_numbers; ///< with what they show of the options
    QButtonGroup *const m_form;
    QComboBox *const m_blendMode;
    QLabel *const m_preview;
    CloneBrushTool m_tool;
    QPointF m_last;
};
