#pragma once

#include "ui/page/NavigateItem.h"

#include <memory>

class FineTuneWindow;

/// The last page: adjusts and retouches the image from the adjustments page, and saves it.
class FineTuneNavigateItem : public NavigateItem
{
    Q_OBJECT
public:
    FineTuneNavigateItem();
    ~FineTuneNavigateItem() override;

    QWidget *itemWidget() const override;
    HDRImageScenePivot *pivot() const override;
    void afterForwardNavigateIn(const std::any &toned) override;
    /// Discards all edits if the user agrees.
    void backwardTransfer(std::function<void(std::any)> go) override;

private:
    FineTuneWindow *const m_window; ///< owned by the navigator
};
