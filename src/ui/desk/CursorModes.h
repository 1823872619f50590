#pragma once

#include <QObject>
#include <QStack>

/// The selected tool, which determines what a click in the picture does.
class CursorModes : public QObject
{
    Q_OBJECT

public:
    enum cursorModes {
        NoMode = -1,
        PanMode = 1,
        ClickWhiteMode = 2,
        CropMode = 3,
        RedeyeMode = 4,
        StraightenMode = 6,
        CircleRegionMode = 7,
        PolygonRegionMode = 8,
        CurveRegionMode = 9,
        BrushRegionMode = 10,
        // Pickers of the curves panel, for one click
        WhitePointMode = 100,
        GreyPointMode = 101,
        BlackPointMode = 102
    };
    Q_ENUM(cursorModes)

    /// True for a tool that has a panel, handles or regions.
    static bool isTool(cursorModes mode) { return mode == CropMode || mode == RedeyeMode || mode == StraightenMode || isRegionMode(mode); }
    static bool isRegionMode(cursorModes mode) { return mode >= CircleRegionMode && mode <= BrushRegionMode; }

    cursorModes cursorMode() const { return m_modes.isEmpty() ? PanMode : m_modes.top(); }
    /// `overrideMode`: only for one click or while a key is pressed. restoreCursorMode() restores the previous mode.
    void setCursorMode(cursorModes mode, bool overrideMode = false);
    void restoreCursorMode();

signals:
    void cursorModeChanged(CursorModes::cursorModes mode);
    /// Emitted when a tool with a panel, handles or regions is selected or deselected, but not when it is overridden.
    void toolEnabled(CursorModes::cursorModes tool, bool on);
    /// Emitted when the current tool is selected again, which shows or hides its panel.
    void toolPanelToggled(CursorModes::cursorModes tool);

private:
    void tell();

    QStack<cursorModes> m_modes; ///< the selected tool, and after it the modes that override it
};
