#pragma once

#include "ui/tools/CropTool.h"
#include "ui/tools/ToolPanel.h"

class ComboDoubleSpinBox;
class ComboSpinBox;
class PresetsToolWidget;
class QCheckBox;
class ToolPopButton;
class ToolPreset;

class CropToolWidget : public ToolPanel
{
    Q_OBJECT
public:
    explicit CropToolWidget(QWidget *parent = nullptr);

    HDRTool *tool() override { return &m_tool; }
    void showStep(const FineTuneOptions &options, bool undone) override;
    void cancel() override { clear(); }
    void finish() override;

private:
    void showFrame();
    void changeFrame(const CropFrame &frame);
    void apply();
    ToolPreset preset() const;
    void showPreset(const ToolPreset &preset);
    void clear();

    QCheckBox *const m_maintainRatio;
    ComboSpinBox *const m_width;
    ComboSpinBox *const m_height;
    ComboDoubleSpinBox *const m_angle;
    ToolPopButton *const m_presetsButton;
    PresetsToolWidget *const m_presets;
    CropTool m_tool;
};
