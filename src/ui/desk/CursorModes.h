#pragma once

#include <QObject>
#include <QStack>

/// The tool in the user's hand: what a click in the picture does.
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

    static bool isRegionMode(cursorModes mode) { return mode >= CircleRegionMode && mode <= BrushRegionMode; }

    cursorModes cursorMode() const { return m_modes.isEmpty() ? PanMode : m_modes.top(); }
    /// `overrideMode`: for one click, or while a key is held; restoreCursorMode() brings back the one before.
    void setCursorMode(cursorModes mode, bool overrideMode = false);
    void restoreCursorMode();

signals:
    void cursorModeChanged(CursorModes::cursorModes mode);
    /// A tool that has a panel, handles or regions is taken up or put away. Not while another is laid over it.
    void toolEnabled(CursorModes::cursorModes tool, bool on);
    /// The tool in use was chosen once more: its panel is shown or hidden.
    void toolPanelToggled(CursorModes::cursorModes tool);

private:
    void tell();

    QStack<cursorModes> m_modes; ///< at the bottom the one that the others are laid over
};
