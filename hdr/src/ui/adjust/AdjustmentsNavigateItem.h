#pragma once

#include "base/QueueableTask.h"
#include "ui/page/NavigateItem.h"
#include "ui/page/PageFrame.h"
#include "ui/view/ColorPickerTool.h"
#include "ui/view/HDRImageScenePivot.h"

#include <QTimer>

class AdjustmentsControlPanel;

/// The second page. It merges the exposures from the first page, and the user adjusts the colours and tones.
///
/// It first shows a small merge, then one in the size of the view, and then the complete one. The buttons that need the
/// complete merge are disabled until it exists.
class AdjustmentsNavigateItem : public NavigateItem
{
    Q_OBJECT
public:
    AdjustmentsNavigateItem();

    QWidget *itemWidget() const override { return m_frame.get(); }
    HDRImageScenePivot *pivot() const override { return m_pivot.get(); }

    void afterForwardNavigateIn(const std::any &made) override;
    void forwardTransfer(std::function<void(std::any)> go) override;
    void backwardTransfer(std::function<void(std::any)> go) override;
    /// Draws the image, because forwardTransfer() has cancelled that.
    void afterBackwardNavigateIn(const std::any &) override { redraw(); }

private:
    struct Picture
    {
        HDRImage toned; ///< before white balance and vibrancy
        HDRImage image;
    };

    explicit AdjustmentsNavigateItem(AdjustmentsControlPanel *panel);

    void forgetMerge();
    void merge(const ComposeEvent &event);
    void setComplete(bool complete);
    void setMap(const ComposedDataSet &map, const ComposedDataSet &small, bool complete);
    QSize viewSize() const;
    void redraw();
    void draw(const QSize &size);
    void findWhitePoint();
    /// Lets the dropper measure colours before white balance, so that a second pick doesn't depend on the first.
    void showSceneToDropper();
    void saveToFile();

    AdjustmentsControlPanel *const m_panel;
    const std::unique_ptr<PhaseHDRImageScenePivot> m_pivot;
    ColorPickerTool m_dropper; ///< deleted before the scene, which would delete it otherwise
    const std::unique_ptr<PageFrame> m_frame;
    QPushButton *const m_save;

    ComposedDataSet m_map;
    QSize m_fullSize;
    bool m_isComplete = false;
    HDRBaseImage m_photo; ///< its shooting data are copied to the image
    QStringList m_photos; ///< the paths of the bracket's photos
    HDRImage m_toned; ///< in the size of the view

    QTimer m_pauseTimer; ///< times out when the user pauses
    bool m_drawsWhole = false;
    QueueableTask m_merging;
    QueueableTask m_drawing;
    QueueableTask m_line;
};
