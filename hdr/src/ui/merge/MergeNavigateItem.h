#pragma once

#include "ui/merge/GhostMasks.h"
#include "ui/merge/GhostOverlay.h"
#include "ui/merge/SourcePage.h"

class MergeControlPanel;

/// The first page of a merge. The user adds the exposures, aligns them, and uses brushes to leave out what has moved.
class MergeNavigateItem : public SourcePage
{
    Q_OBJECT
public:
    MergeNavigateItem();

    void openPhotos(const QStringList &paths) override;
    void forwardTransfer(std::function<void(std::any)> go) override;

private:
    explicit MergeNavigateItem(MergeControlPanel *panel);

    void showActive() override;
    void removeSelected();
    /// Removes strokes and alignment, and then calls `change`. If there are any, asks the user first.
    void changePhotos(std::function<void()> change);
    void onPhotosChanged();
    /// Measures the EV interval of photos without exposure times.
    void measureInterval();

    void align();
    void autoBrush();
    /// Calls `next`. If there are strokes, asks first whether they may be lost.
    void clearStrokesFor(std::function<void()> next);
    void resetStrokes();
    void undo(bool redo);
    void updateBrush();
    void updateOverlay();

    void onPreviewToggled();
    void showStack();

    MergeControlPanel *const m_panel;
    GhostMasks m_masks;
    GhostOverlay m_overlay;
    GhostBrush m_brush;
};
