#pragma once

#include "base/QueueableTask.h"
#include "ui/merge/SourcePhotos.h"
#include "ui/merge/ThumbnailSlideBar.h"
#include "ui/page/NavigateItem.h"
#include "ui/page/PageFrame.h"
#include "ui/view/HDRImageScenePivot.h"

/// The common base of the merge and split pages: shows the exposures in a strip and the active one in the viewer, and
/// creates the merge for the adjustments page.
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

    /// Runs `work` in a task and shows the image that it returns, such as a photo.
    void showPicture(std::function<HDRPreviewImage(ProgressDelegate &)> work);
    virtual void showActive();

    /// Shows a progress dialog. Reports photos that can't be read or don't match the others just before `ended`.
    void load(const QStringList &paths, std::function<void()> ended);
    /// Creates the small merge that the next page shows first, and passes it to `go`.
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
