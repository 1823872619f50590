#pragma once

#include "ui/merge/GhostMasks.h"
#include "ui/merge/GhostOverlay.h"
#include "ui/merge/SourcePage.h"

class MergeControlPanel;

/// The first page of a merge: the user collects the exposures, lays them over each other and brushes out what has moved.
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
    /// Before the photos become others, strokes and alignment have to go.
    void changePhotos(std::function<void()> change);
    void onPhotosChanged();
    /// For photos that don't tell their exposure times.
    void measureInterval();

    void align();
    void autoBrush();
    /// Asks before strokes are lost, if there are any.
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
