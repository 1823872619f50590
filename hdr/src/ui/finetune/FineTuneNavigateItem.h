#pragma once

#include "ui/page/NavigateItem.h"

#include <memory>

class FineTuneWindow;

/// The last page: local adjustments and retouching of the picture that the adjustments page has made, and the way to a file.
class FineTuneNavigateItem : public NavigateItem
{
    Q_OBJECT
public:
    FineTuneNavigateItem();
    ~FineTuneNavigateItem() override;

    QWidget *itemWidget() const override;
    HDRImageScenePivot *pivot() const override;
    void afterForwardNavigateIn(const std::any &toned) override;
    /// All edits go, if the user agrees.
    void backwardTransfer(std::function<void(std::any)> go) override;

private:
    FineTuneWindow *const m_window; ///< the navigator's
};
