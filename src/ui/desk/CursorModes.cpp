#include "ui/desk/CursorModes.h"

#include "core/settings/Globals.h"

static bool isTool(CursorModes::cursorModes mode)
{
    return mode == CursorModes::CropMode || mode == CursorModes::RedeyeMode || mode == CursorModes::StraightenMode
        || CursorModes::isRegionMode(mode);
}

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
        m_modes.push(mode);
        if (mode != before)
            tell();
        return;
    }
    if (!m_modes.isEmpty())
        m_modes.pop();
    m_modes.push(mode);
    if (mode == before) {
        if (mode == CropMode || mode == RedeyeMode)
            emit toolPanelToggled(mode);
        return;
    }
    if (isTool(before))
        emit toolEnabled(before, false);
    if (isTool(mode))
        emit toolEnabled(mode, true);
    tell();
}

void CursorModes::restoreCursorMode()
{
    if (m_modes.isEmpty())
        return;
    m_modes.pop();
    tell();
}
