#pragma once

#include "presets/ToolPreset.h"
#include "ui/tools/CloneBrushTool.h"
#include "ui/tools/ToolPanel.h"

class ComboSpinBox;
class QButtonGroup;
class QCheckBox;
class QComboBox;
class ToolPopButton;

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
    ToolPreset preset() const;
    /// `isTip`: sets only the brush, not how it paints.
    void showPreset(const ToolPreset &preset, bool isTip);
    void dabAt(const QPointF &point);
    void paintTo(const QPointF &point);

    CloneBrushOptions m_options;
    QList<std::pair<ComboSpinBox *, int *>> m_numbers; ///< each field with the option that it shows
    QButtonGroup *const m_form;
    QComboBox *const m_blendMode;
    QCheckBox *const m_continuous;
    QCheckBox *const m_aligned;
    ToolPopButton *const m_tips;
    ToolPopButton *const m_presets;
    ToolPreset m_preset{ToolPreset::CloneBrush}; ///< the last one, for the values that this panel doesn't show
    CloneBrushTool m_tool;
    QPointF m_last;
};
