#include "ui/desk/ViewModes.h"

#include <utility>

void ViewModes::setViewMode(viewModes mode)
{
    m_lastMode = std::exchange(m_mode, mode);
    m_isImageOnly = false;
    m_shown[ThumbnailPane] = mode != ImageView;
    m_shown[ImagePane] = mode != ThumbnailView;
    emit panesChanged();
}

void ViewModes::setImageOnlyMode()
{
    setViewMode(ImageView);
    m_isImageOnly = true;
}

bool ViewModes::clearImageOnlyMode()
{
    if (!m_isImageOnly)
        return false;
    restoreLastViewMode();
    return true;
}

void ViewModes::showPane(Pane pane, bool on)
{
    if (std::exchange(m_shown[pane], on) != on)
        emit panesChanged();
}
