/*
 * Runs the merge page: it loads and removes photos, aligns them, passes brush strokes to the masks
 * and starts the merge. Changes to the set of photos go through changePhotos(), which asks if work
 * would be lost, and end in onPhotosChanged(), which fits masks, panel and buttons to the new set.
 * Long work runs in tasks that get their inputs by value and hand an outcome back to the page. The
 * overlay shows the masks of the active photo and is refreshed by updateOverlay() after each
 * change to them.
 */
#include "ui/merge/MergeNavigateItem.h"

#include "EngineAdapt/BracketEngines.h"
#include "EngineAdapt/ImageComposeEngine.h"
#include "base/ProcessingDialog.h"
#include "ui/AskBeforeLoss.h"
#include "ui/AskForPhotos.h"
#include "ui/merge/MergeControlPanel.h"
#include "ui/view/HDRImageViewer.h"

#include <QPushButton>
#include <QShortcut>

// The panel must exist before the base class is constructed, as both the base class and m_panel
// need it.
MergeNavigateItem::MergeNavigateItem() : MergeNavigateItem(new MergeControlPanel) {}

MergeNavigateItem::MergeNavigateItem(MergeControlPanel *panel) : SourcePage(panel), m_panel(panel)
{
    m_pivot->getHDRScene()->addItem(&m_overlay);
    // Strokes alone count as unsaved changes; an alignment doesn't.
    m_frame->setHasUnsavedChanges([this] { return !m_masks.isEmpty(); });

    connect(m_strip, &ThumbnailSlideBar::importClicked, this, [this] {
        askForPhotos(itemWidget(), [this](const QStringList &paths) { openPhotos(paths); });
    });
    connect(m_strip, &ThumbnailSlideBar::removeClicked, this, [this] { changePhotos([this] { removeSelected(); }); });
    // Outside the preview, a change of the selection alone needs no new picture here.
    connect(m_strip, &ThumbnailSlideBar::selectionChanged, this, [this] {
        if (m_panel->showsAlignment())
            showStack();
    });
    connect(m_panel, &MergeControlPanel::alignClicked, this, &MergeNavigateItem::align);
    connect(m_panel, &MergeControlPanel::autoBrushClicked, this, &MergeNavigateItem::autoBrush);
    connect(m_panel, &MergeControlPanel::clearClicked, this, [this] { clearStrokesFor([this] { resetStrokes(); }); });
    connect(m_panel, &MergeControlPanel::brushChanged, this, &MergeNavigateItem::updateBrush);
    connect(m_panel, &MergeControlPanel::previewToggled, this, &MergeNavigateItem::onPreviewToggled);

    // Applies a brush that was selected before the first image was shown
    connect(m_pivot->getHDRScene(), &HDRImageScene::imageSet, this, &MergeNavigateItem::updateBrush);

    const auto strokeTo = [this](const QPoint &point) {
        m_masks.strokeTo(point);
        updateOverlay();
    };
    connect(&m_brush, &GhostBrush::pressed, this, [=, this](const QPoint &point) {
        // The brush can be dereferenced because updateBrush() attaches the tool only while one is
        // selected.
        m_masks.beginStroke(m_strip->active(), *m_panel->brush(), m_panel->brushSize());
        // Paints the first point at once, so a click without a movement leaves a mark.
        strokeTo(point);
    });
    // The last point is enough, as m_masks remembers where the previous segment ended.
    connect(&m_brush, &BrushTool::moved, this, [=](const QList<QPoint> &segment) { strokeTo(segment.last()); });
    const auto onKeys = [this](QKeySequence::StandardKey keys, bool redo) {
        connect(new QShortcut(keys, itemWidget()), &QShortcut::activated, this, [this, redo] { undo(redo); });
    };
    onKeys(QKeySequence::Undo, false);
    onKeys(QKeySequence::Redo, true);
}

void MergeNavigateItem::openPhotos(const QStringList &paths)
{
    if (paths.isEmpty())
        return;
    changePhotos([this, paths] {
        load(paths, [this] {
            // The masks must match the new photos before one of them is activated and its overlay
            // drawn.
            onPhotosChanged();
            m_strip->activate(0);
        });
    });
}

void MergeNavigateItem::removeSelected()
{
    const QList<int> selected = m_strip->selected();
    if (selected.isEmpty())
        return;
    // Removes from the back so that the remaining row numbers stay valid: with rows 1 and 3
    // selected, removing 1 first would move 3 to row 2.
    for (auto row = selected.rbegin(); row != selected.rend(); ++row)
        m_photos.removeSource(*row);
    onPhotosChanged();
    m_strip->activate(std::max(selected.first() - 1, 0));
}

void MergeNavigateItem::changePhotos(std::function<void()> change)
{
    const auto go = [this, change = std::move(change)] {
        // Comes first because resetStrokes() takes the size of the masks from the photos, and the
        // alignment may have cropped them.
        m_photos.revertAlignment();
        resetStrokes();
        change();
    };
    if (m_masks.isEmpty() && !m_photos.isAligned())
        go();
    else
        askBeforeLoss(itemWidget(), go);
}

void MergeNavigateItem::onPhotosChanged()
{
    QList<HDRBaseImage> photos;
    for (const SourcePhotos::Phase &photo : m_photos.all())
        photos << photo->attributes();
    const bool timesKnown = ImageComposeEngine::knowsTimes(photos);
    // Must precede setPhotos(), whose brushChanged() signal makes the page redraw the overlay from
    // the masks.
    resetStrokes();
    m_panel->setPhotos(m_photos.count(), timesKnown);
    m_panel->setAligned(m_photos.isAligned());
    m_frame->processButton()->setEnabled(m_photos.count() > 0);
    if (!timesKnown && photos.size() > 1)
        measureInterval();
}

void MergeNavigateItem::measureInterval()
{
    // The photos and options are collected before the task starts, because widgets may be read
    // only in the GUI thread.
    ProcessingDialog::run(
        m_line, itemWidget(),
        [phases = m_photos.all(), options = m_panel->composeOptions(m_photos.at(0)->attributes())] {
            return [=](DefaultProgressDelegate &task) {
                return ImageComposeEngine().exposureStep(SourcePhotos::getHDRImages(phases, task), options, &task);
            };
        },
        [this](Outcome<float> step) {
            // If the measurement fails, the interval keeps its previous value.
            if (const float *stops = step.valueOrShowError(itemWidget()))
                m_panel->setInterval(*stops);
        });
}

void MergeNavigateItem::showActive()
{
    // During the preview, showStack() chooses the picture from the selected photos instead.
    if (m_panel->showsAlignment())
        return;
    SourcePage::showActive();
    updateOverlay();
}

void MergeNavigateItem::align()
{
    m_panel->setAligned(m_photos.isAligned()); // undoes the click: the button shows the current state
    clearStrokesFor([this] {
        // Used by both directions, since aligning and reverting can each change the size of the
        // photos and so make the masks unusable.
        const auto onAligned = [this] {
            m_panel->setAligned(m_photos.isAligned());
            resetStrokes();
            showActive();
        };
        // The same button reverts an existing alignment, which needs no task.
        if (m_photos.isAligned()) {
            m_photos.revertAlignment();
            onAligned();
            return;
        }
        ProcessingDialog::run(
            m_line, itemWidget(),
            [phases = m_photos.sources(), method = m_panel->alignMethod(), crops = m_panel->isAutoCrop()] {
                return [=](DefaultProgressDelegate &task) {
                    const QList<HDRImage> aligned = ImageAlignEngine().align(SourcePhotos::getHDRImages(phases, task), method, crops, &task);
                    SourcePhotos::park(phases, task); // needed again when the alignment is reverted
                    return aligned;
                };
            },
            [this, onAligned](Outcome<QList<HDRImage>> aligned) {
                if (const auto *images = aligned.valueOrShowError(itemWidget())) {
                    m_photos.setAligned(*images);
                    onAligned();
                }
            });
    });
}

void MergeNavigateItem::autoBrush()
{
    // The old strokes are still there while the task runs. setRemoved() replaces them on success;
    // after an error they remain.
    clearStrokesFor([this] {
        ProcessingDialog::run(
            m_line, itemWidget(),
            [phases = m_photos.all()] {
                return [=](DefaultProgressDelegate &task) { return ImageAutoBrushEngine().apply(SourcePhotos::getHDRImages(phases, task), &task); };
            },
            [this](Outcome<QList<HDREngine::BaseData<unsigned char>>> found) {
                if (const auto *masks = found.valueOrShowError(itemWidget())) {
                    m_masks.setRemoved(*masks);
                    m_panel->showStrokes();
                    updateOverlay();
                }
            });
    });
}

void MergeNavigateItem::clearStrokesFor(std::function<void()> next)
{
    // Deletes nothing itself: `next` has to replace or reset the strokes, and may do so only once
    // its work has succeeded.
    if (m_masks.isEmpty())
        next();
    else
        askBeforeLoss(itemWidget(), std::move(next));
}

void MergeNavigateItem::resetStrokes()
{
    // The first photo sets the size of all masks. Without photos there is no first one to ask.
    m_masks.reset(m_photos.count(), m_photos.count() ? m_photos.at(0)->fullSize : QSize());
    updateOverlay();
}

void MergeNavigateItem::undo(bool redo)
{
    // The check is required, since undo() and redo() take the last step without testing whether
    // there is one.
    if (m_panel->showsAlignment() || !(redo ? m_masks.canRedo() : m_masks.canUndo()))
        return;
    if (redo)
        m_masks.redo();
    else
        m_masks.undo();
    // Undo may have moved the masks to new memory, so the overlay has to fetch them again.
    updateOverlay();
}

void MergeNavigateItem::updateBrush()
{
    // Empty if no brush is selected, during the preview and with fewer than two photos; the tool
    // is then detached.
    const auto brush = m_panel->brush();
    m_brush.setBrushWidth(unsigned(m_panel->brushSize()));
    m_brush.setEraserCursor(brush == GhostMasks::PaintMode::Erase);
    // This also runs when only the size or a colour changes, so the tool is attached or detached
    // only if its state differs.
    if (brush && !m_pivot->hasAttached(&m_brush))
        m_pivot->attachTool(&m_brush);
    else if (!brush && m_pivot->hasAttached(&m_brush))
        m_pivot->detachTool(&m_brush);
    m_frame->viewer()->setDragPolicy(!brush);
    updateOverlay();
}

void MergeNavigateItem::updateOverlay()
{
    const int active = m_strip->active();
    m_overlay.setVisible(m_panel->showsStrokes());
    m_overlay.brushInColor = m_panel->brushInColor();
    m_overlay.brushOutColor = m_panel->brushOutColor();
    // Without an active photo the overlay gets null masks and paints nothing.
    m_overlay.setMasks(active < 0 ? ImageMasks() : m_masks.maskOf(active));
}

void MergeNavigateItem::onPreviewToggled()
{
    const bool shows = m_panel->showsAlignment();
    // The set of photos is frozen during the preview, where several of them can be selected for
    // the stack.
    m_strip->setImportEnabled(!shows);
    m_strip->setRemoveEnabled(!shows);
    m_strip->setSelectPolicy(shows ? ThumbnailSlideBar::MultiSelect : ThumbnailSlideBar::SingleSelect);
    updateBrush();
}

void MergeNavigateItem::showStack()
{
    QList<SourcePhotos::Phase> phases;
    QList<GhostMasks::Mask> masks;
    // masks() marks the memory as shared, so later strokes go into copies and don't disturb the
    // task that reads these.
    const QList<ImageMasks> painted = m_masks.masks();
    for (const int photo : m_strip->selected()) {
        phases << m_photos.at(photo);
        // Either every selected photo contributes a mask, in the order of `phases`, or the list
        // stays empty because nothing is painted.
        if (!painted.isEmpty())
            masks << painted[photo].removeSection;
    }
    if (!phases.isEmpty())
        showPicture([=](ProgressDelegate &task) { return PreviewStackImageEngine().stack(SourcePhotos::getHDRImages(phases, task), masks, &task); });
}

void MergeNavigateItem::forwardTransfer(std::function<void(std::any)> go)
{
    if (m_photos.count() == 0)
        return;
    // The panel's choices are stored only here, when the user goes on to the merge.
    m_panel->saveUserOpt();
    merge(m_panel->composeOptions(m_photos.at(0)->attributes()), m_masks.masks(), std::move(go));
}
