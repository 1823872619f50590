/*
 * Declares a panel that keeps a straightening tool together with the controls for its angle, mode,
 * cropping and presets.
 */
#pragma once

#include "ui/tools/StraightenTool.h"
#include "ui/tools/ToolPanel.h"

class ComboDoubleSpinBox;
class QCheckBox;
class QComboBox;
class QPushButton;
class ToolPopButton;
class ToolPreset;

class StraightenToolPanel : public ToolPanel
{
    Q_OBJECT
public:
    explicit StraightenToolPanel(QWidget *parent = nullptr);

    HDRTool *tool() override { return &m_tool; }
    void showStep(const FineTuneOptions &options, bool undone) override;

private:
    void updateButtons();
    void apply();
    ToolPreset preset() const;
    void showPreset(const ToolPreset &preset);

    ComboDoubleSpinBox *const m_angle;
    QComboBox *const m_mode;
    QCheckBox *const m_crop;
    QPushButton *const m_apply;
    QPushButton *const m_reset;
    ToolPopButton *const m_presets;
    /* Held by value, so the pointer from tool() dies with the panel. A scene that still has it
       attached then clears its own pointer. */
    StraightenTool m_tool;
};
