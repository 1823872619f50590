#pragma once

#include "base/QueueableTask.h"
#include "ui/merge/SourcePhotos.h"
#include "ui/merge/ThumbnailSlideBar.h"
#include "ui/page/NavigateItem.h"
#include "ui/page/PageFrame.h"
#include "ui/view/HDRImageScenePivot.h"

/// What the merge and the split page have in common: exposures in a strip, the active one in the viewer, and the way to the
/// adjustments page.
class SourcePage : public NavigateItem
{
    Q_OBJECT
public:
    QWidget *itemWidget() const override { return m_frame.get(); }
    HDRImageScenePivot *pivot() const override { return m_pivot.get(); }

    void afterBackwardNavigateIn(const std::any &) override;

protected:
    explicit SourcePage(QWidget *controls);
    ~SourcePage() override;

    /// Shows a photo, or whatever else the work makes, as soon as it is there.
    void showPicture(std::function<HDRPreviewImage(ProgressDelegate &)> work);
    virtual void showActive();

    /// Under a dialog. Photos that can't be read or don't fit the others are told at the end, just before `ended`.
    void load(const QStringList &paths, std::function<void()> ended);
    /// Makes the small merge that the next page shows first, and goes there.
    void merge(const ComposeOptions &options, const QList<ImageMasks> &masks, std::function<void(std::any)> go);

    SourcePhotos m_photos;
    ThumbnailSlideBar *const m_strip;
    const std::unique_ptr<HDRImageScenePivot> m_pivot;
    const std::unique_ptr<PageFrame> m_frame;
    QueueableTask m_line;

private:
    QueueableTask m_pictures;
    QStringList m_failures;
};
