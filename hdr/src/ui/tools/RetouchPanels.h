// The panels of tools that need only one click.
#pragma once

#include "ui/tools/RegionInteractivePressedTool.h"
#include "ui/tools/ToolPanel.h"

class ComboSpinBox;
class QButtonGroup;

class RedeyeToolPanel : public ToolPanel
{
    Q_OBJECT
public:
    explicit RedeyeToolPanel(QWidget *parent = nullptr);

    HDRTool *tool() override { return &m_tool; }
    void showStep(const FineTuneOptions &options, bool undone) override;

private:
    ComboSpinBox *const m_size;
    RegionInteractivePressedTool m_tool;
};

/// Five tools for faces. Each has its own strength and brush size.
class MakeOverToolWidget : public ToolPanel
{
    Q_OBJECT
public:
    enum Tool { BlemishFixer, Toothbrush, EyeDrop, Suntan, Thinify };

    explicit MakeOverToolWidget(QWidget *parent = nullptr);

    HDRTool *tool() override { return &m_tool; }
    void showStep(const FineTuneOptions &options, bool undone) override;

private:
    struct Settings
    {
        int strength;
        int brushSize; ///< 0 if the tool has none
    };

    void showCurrent();
    void showOutline();
    void onPressed(const QPointF &point);

    std::array<Settings, 5> m_settings{{{100, 20}, {50, 0}, {50, 0}, {50, 32}, {10, 0}}};
    QButtonGroup *const m_tools;
    ComboSpinBox *const m_strength;
    ComboSpinBox *const m_brushSize;
    RegionInteractivePressedTool m_tool;
};
