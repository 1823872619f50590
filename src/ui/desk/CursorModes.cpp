#include "ui/desk/CursorModes.h"

#include "core/settings/Globals.h"

void CursorModes::tell()
{
    globals->settings.setValue(QStringLiteral("LastRun/CursorMode"), int(cursorMode()));
    emit cursorModeChanged(cursorMode());
}

void CursorModes::setCursorMode(cursorModes mode, bool overrideMode)
{
    const cursorModes before = cursorMode();
    if (overrideMode) {
        if (m_modes.isEmpty())
            m_modes.push(before);
        if (before >= WhitePointMode && mode >= WhitePointMode)
            m_modes.pop(); // replaces the previous picker
        m_modes.push(mode);
        if (mode != before)
            tell();
        return;
    }
    // Also ends the modes that override the old tool: a key that is still pressed, or a picker that wasn't used.
    const cursorModes tool = m_modes.isEmpty() ? PanMode : m_modes.first();
    m_modes.clear();
    m_modes.push(mode);
    if (mode == before && mode == tool) {
        if (mode == CropMode || mode == RedeyeMode)
            emit toolPanelToggled(mode);
        return;
    }
    if (tool != mode && isTool(tool))
        emit toolEnabled(tool, false);
    if (tool != mode && isTool(mode))
        emit toolEnabled(mode, true);
    tell();
}

/// Does nothing if the user has selected another tool meanwhile, as that isn't overridden.
void CursorModes::restoreCursorMode()
{
    if (m_modes.size() < 2)
        return;
    m_modes.pop();
    tell();
}
