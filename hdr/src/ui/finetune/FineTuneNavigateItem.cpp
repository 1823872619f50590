/*
 * Connects the fine-tune window to page navigation: entering starts it with the toned image, and
 * leaving empties it.
 */
#include "ui/finetune/FineTuneNavigateItem.h"

#include "ui/AskBeforeLoss.h"
#include "ui/finetune/FineTuneWindow.h"

FineTuneNavigateItem::FineTuneNavigateItem() : m_window(new FineTuneWindow)
{
    connect(m_window, &FineTuneWindow::backWanted, this, &NavigateItem::backwards);
}

FineTuneNavigateItem::~FineTuneNavigateItem() = default;

QWidget *FineTuneNavigateItem::itemWidget() const
{
    return m_window;
}

HDRImageScenePivot *FineTuneNavigateItem::pivot() const
{
    return m_window->pivot();
}

void FineTuneNavigateItem::afterForwardNavigateIn(const std::any &made)
{
    // Throws std::bad_any_cast if the previous page passed anything but a Toned.
    const Toned toned = std::any_cast<Toned>(made);
    m_window->start(toned.image, toned.grey);
}

void FineTuneNavigateItem::backwardTransfer(std::function<void(std::any)> go)
{
    // Navigates first and then empties the window. Without a step to undo, it runs without a
    // question.
    const auto leave = [this, go = std::move(go)] {
        go({});
        m_window->start({}, false);
    };
    if (m_window->pivot()->canUndo())
        askBeforeLoss(m_window, leave);
    else
        leave();
}
