#pragma once

#include <QObject>

#include <array>

/// The panes that the organize window shows. The window updates its layout at panesChanged().
class ViewModes : public QObject
{
    Q_OBJECT

public:
    enum viewModes { ImageView = 0, ThumbnailView = 1, BrowseView = 2 };
    Q_ENUM(viewModes)
    enum Pane { ToolBoxPane = 0, ThumbnailPane = 1, ImagePane = 2, ToolsPane = 3 };

    viewModes viewMode() const { return m_mode; }
    void setViewMode(viewModes mode);
    void restoreLastViewMode() { setViewMode(m_lastMode); }

    /// Switches to the image view, to show a single photo that was opened.
    void setImageOnlyMode();
    /// Returns to the previous view. Returns false if setImageOnlyMode() isn't in effect.
    bool clearImageOnlyMode();

    bool shows(Pane pane) const { return m_shown[pane]; }
    void showPane(Pane pane, bool on);

signals:
    void panesChanged();

private:
    viewModes m_mode = BrowseView;
    viewModes m_lastMode = BrowseView;
    bool m_isImageOnly = false;
    std::array<bool, 4> m_shown{true, true, true, true};
};
