#pragma once

#include "base/QueueableTask.h"
#include "ui/page/NavigateItem.h"
#include "ui/page/PageFrame.h"
#include "ui/view/ColorPickerTool.h"
#include "ui/view/HDRImageScenePivot.h"

#include <QTimer>

class AdjustmentsControlPanel;

/// The second page: it merges the exposures that the first one hands it, and the user makes a picture of the merge.
///
/// He sees a small merge at once, then one as large as the view, then the whole; what leads on waits for that one.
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
    /// Shows what Process has kept from being drawn.
    void afterBackwardNavigateIn(const std::any &) override { redo(); }

private:
    struct Picture
    {
        HDRImage toned; ///< with the colours of the scene
        HDRImage image;
    };

    explicit AdjustmentsNavigateItem(AdjustmentsControlPanel *panel);

    void forgetMerge();
    void merge(const ComposeEvent &event);
    void setComplete(bool complete);
    void setMap(const ComposedDataSet &map, const ComposedDataSet &small, bool complete);
    QSize viewSize() const;
    void redo();
    void draw(const QSize &size);
    void findWhitePoint();
    /// The dropper measures the scene's colours, not what white balance has made of them: so a second pick doesn't undo the first.
    void showSceneToDropper();
    void saveToFile();

    AdjustmentsControlPanel *const m_panel;
    const std::unique_ptr<PhaseHDRImageScenePivot> m_pivot;
    ColorPickerTool m_dropper; ///< goes before the scene, which would delete it
    const std::unique_ptr<PageFrame> m_frame;
    QPushButton *const m_save;

    ComposedDataSet m_map;
    QSize m_fullSize;
    bool m_isComplete = false;
    HDRBaseImage m_photo; ///< whose data the picture gets
    QStringList m_photos; ///< the bracket's paths
    HDRImage m_toned; ///< as large as the view

    QTimer m_rest; ///< until the hand rests
    bool m_drawsWhole = false;
    QueueableTask m_merging;
    QueueableTask m_drawing;
    QueueableTask m_line;
};
