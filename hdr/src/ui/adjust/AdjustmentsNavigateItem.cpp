/*
 * Merges a bracket of photos, shows the merge with the look from the panel, and passes the
 * finished image to the next page. Arriving starts two merges, one in the size of the view and one
 * in full size; each goes through setMap(), which updates the presets and redraws. Merging and
 * drawing have task queues of their own, while m_line serves the white point, saving and the final
 * image. m_isComplete holds back everything that needs the full merge, and forgetMerge() cancels
 * all work before the photos change or the page is left.
 */
#include "ui/adjust/AdjustmentsNavigateItem.h"

#include "EngineAdapt/AdjustmentEngines.h"
#include "EngineAdapt/HDRFileEngine.h"
#include "EngineAdapt/ImageComposeEngine.h"
#include "EngineAdapt/ImageConversion.h"
#include "EngineAdapt/ImageOptimizeEngine.h"
#include "base/ProcessingDialog.h"
#include "frame/FileDialog.h"
#include "ui/AskForPhotos.h"
#include "ui/adjust/AdjustmentsControlPanel.h"
#include "ui/adjust/PresetsAccordion.h"
#include "ui/view/HDRImageViewer.h"

#include <QFileInfo>
#include <QHBoxLayout>
#include <QMessageBox>
#include <QPushButton>

// The panel has to exist before the members are initialized, because m_panel and the frame both
// need it.
AdjustmentsNavigateItem::AdjustmentsNavigateItem() : AdjustmentsNavigateItem(new AdjustmentsControlPanel) {}

AdjustmentsNavigateItem::AdjustmentsNavigateItem(AdjustmentsControlPanel *panel)
    : m_panel(panel)
    , m_pivot(std::make_unique<PhaseHDRImageScenePivot>())
    , m_frame(std::make_unique<PageFrame>(panel))
    , m_save(new QPushButton(tr("Create HDR file")))
{
    m_frame->viewer()->setHDRImageScenePivot(m_pivot.get());
    auto *back = new QPushButton(tr("Back"));
    // Relies on the button row having a horizontal layout.
    auto *buttons = static_cast<QHBoxLayout *>(m_frame->buttonRow()->layout());
    buttons->insertWidget(0, back);
    buttons->insertWidget(1, m_save);
    m_frame->setHasUnsavedChanges([this] { return m_panel->isChanged(); });
    m_pauseTimer.setSingleShot(true);
    // redraw() restarts this timer, so the full size is drawn 400 ms after the last change and not
    // during a drag.
    m_pauseTimer.setInterval(400);

    connect(back, &QPushButton::clicked, this, &NavigateItem::backwards);
    connect(m_save, &QPushButton::clicked, this, &AdjustmentsNavigateItem::saveToFile);
    connect(m_frame.get(), &PageFrame::processClicked, this, &NavigateItem::forwards);
    connect(&m_pauseTimer, &QTimer::timeout, this, [this] {
        // Nothing is left to do if the preview already had the full size, as with photos smaller
        // than the view.
        if (m_isComplete && viewSize() != m_fullSize)
            draw(m_fullSize);
    });
    connect(m_panel, &AdjustmentsControlPanel::changed, this, &AdjustmentsNavigateItem::redraw);
    connect(m_panel, &AdjustmentsControlPanel::autoWhiteClicked, this, &AdjustmentsNavigateItem::findWhitePoint);
    connect(m_panel, &AdjustmentsControlPanel::dropperToggled, this, [this](bool on) {
        if (on)
            m_pivot->attachTool(&m_dropper);
        else if (m_pivot->hasAttached(&m_dropper))
            m_pivot->detachTool(&m_dropper);
        showSceneToDropper();
        m_frame->viewer()->setDragPolicy(!on);
    });
    connect(&m_dropper, &ColorPickerTool::colorHovered, m_panel, &AdjustmentsControlPanel::showSample);
    connect(&m_dropper, &ColorPickerTool::colorPressed, m_panel, &AdjustmentsControlPanel::setWhitePoint);
}

void AdjustmentsNavigateItem::afterForwardNavigateIn(const std::any &made)
{
    // Throws std::bad_any_cast if the previous page passes anything else.
    const auto event = std::any_cast<ComposeEvent>(made);
    // Comes first so that work on the previous photos can't replace the new state.
    forgetMerge();
    QStringList photos;
    for (const HDRImage &image : event.images)
        photos << image.getFilePath();
    // One common photo is enough: going from A, B, C to B, C, D keeps the user's changes, while D,
    // E, F resets them. The old list is needed here, so it is replaced afterwards.
    const bool isKnown = std::any_of(photos.begin(), photos.end(), [this](const QString &photo) { return m_photos.contains(photo); });
    m_photos = photos;
    if (isKnown)
        m_panel->setFirstLook(event.look);
    else
        m_panel->reset(event.look);
    // The view gets its size only when the page is shown
    QMetaObject::invokeMethod(this, [this, event] { merge(event); }, Qt::QueuedConnection);
}

void AdjustmentsNavigateItem::merge(const ComposeEvent &event)
{
    // The list must not be empty. Its first photo gives the size, the suggested file name and the
    // attributes of the result.
    m_fullSize = event.images[0].imageSize();
    m_photo = event.images[0];
    // The preview stands in for the merge until the first one is done. As it isn't complete,
    // saving and going on stay disabled.
    setMap(event.preview, event.preview, false);
    m_merging.asyncQueueTask(
        [this, event] {
            return [this, event, sizes = QList<QSize>{viewSize(), m_fullSize}](DefaultProgressDelegate &task) {
                // A photo of 6000 x 4000 in a view of 1200 x 900 is merged at 1200 x 800 and then
                // in full. If the view has room for the whole photo, the first merge is complete
                // and ends the loop.
                for (const QSize &size : sizes) {
                    const bool complete = size == event.images[0].imageSize();
                    ComposeOptions options = event.options;
                    options.setComposeRect({QPoint(), size});
                    const ComposedDataSet map = ImageComposeEngine().compose(event.images, event.masks, options, &task);
                    ComposedDataSet small = event.preview;
                    // In a small merge, bright lights such as lamps are weaker. With its own limits, everything else
                    // would be too bright.
                    small.limits = map.limits;
                    const ExternalOptimizationParams look = firstLook(small, event.images.last(), &task);
                    // The look has to be set before the map, because setMap() passes the panel's
                    // first look to the presets and then draws with the current one.
                    task.tell([=, this] {
                        m_panel->setFirstLook(look);
                        setMap(map, small, complete);
                    });
                    if (complete)
                        break;
                }
            };
        },
        [this](Outcome<void> merged) { merged.valueOrShowError(itemWidget()); });
}

void AdjustmentsNavigateItem::forgetMerge()
{
    m_merging.cancel();
    m_drawing.cancel();
    m_line.cancel();
    m_pauseTimer.stop();
    m_pivot->revertByPhase(PhaseHDRImageScenePivot::Initialized);
    // An empty map makes redraw() return at once, and a null m_toned does the same for
    // findWhitePoint().
    m_map = {};
    m_toned = {};
    setComplete(false);
}

void AdjustmentsNavigateItem::setComplete(bool complete)
{
    m_isComplete = complete;
    m_frame->processButton()->setEnabled(complete);
    m_save->setEnabled(complete);
}

void AdjustmentsNavigateItem::setMap(const ComposedDataSet &map, const ComposedDataSet &small, bool complete)
{
    m_map = map;
    setComplete(complete);
    m_panel->showPresetsOf(small);
    redraw();
}

QSize AdjustmentsNavigateItem::viewSize() const
{
    const QSize size = m_fullSize.scaled(m_frame->viewer()->size(), Qt::KeepAspectRatio);
    // Small photos aren't enlarged. For a very flat one, such as 10000 x 10 in a view 500 wide,
    // the height would be rounded down to 0, so each side gets at least 1.
    return size.width() < m_fullSize.width() ? size.expandedTo({1, 1}) : m_fullSize;
}

/// Draws a preview in the size of the view at once, and the full size when the user pauses.
void AdjustmentsNavigateItem::redraw()
{
    if (!m_map.isValid())
        return;
    // Just the slow drawing in full size is cancelled. Previews may finish, so that the image can
    // follow a slider while it is dragged.
    if (m_drawsWhole)
        m_drawing.cancel();
    draw(viewSize());
    m_pauseTimer.start();
}

void AdjustmentsNavigateItem::draw(const QSize &size)
{
    m_drawing.renew(
        [this, size] {
            // Drawing in full size counts as a preview if the view has that size too. The flag is
            // set when the task is prepared, so it describes the latest one.
            m_drawsWhole = size == m_fullSize && size != viewSize();
            // The work gets copies of the map and the look, so changes in the panel don't affect a
            // drawing that has begun.
            return [map = m_map, size, look = m_panel->getExternalOptimizationParams(), toned = m_panel->showsResults()](DefaultProgressDelegate &task) {
                Picture picture;
                if (toned) {
                    // The image before the colours are applied is kept too, because a white point
                    // has to be measured before white balance.
                    picture.toned = ImageOptimizeEngine().optimize(map, size, look.toneOptions(), &task, false);
                    picture.image = applyColors(picture.toned, look, &task);
                } else {
                    picture.image = ImageOptimizeEngine().render(map, size, &task);
                }
                return picture;
            };
        },
        [this](Outcome<Picture> drawn) {
            const Picture *const picture = drawn.valueOrShowError(itemWidget());
            if (!picture)
                return;
            // Just previews are kept for the dropper and "Auto". While adjustments are hidden,
            // `toned` is null and the last one stays.
            if (!m_drawsWhole && !picture->toned.isNull())
                m_toned = picture->toned;
            m_pivot->setImage(std::make_shared<PhaseImage>(picture->image, PhaseHDRImageScenePivot::Initialized, m_fullSize));
            showSceneToDropper();
        });
}

void AdjustmentsNavigateItem::findWhitePoint()
{
    // Null until the first preview with adjustments has been drawn.
    if (m_toned.isNull())
        return;
    m_line.asyncQueueTask(
        [toned = m_toned] {
            return [toned](DefaultProgressDelegate &task) {
                short white[3] = {255, 255, 255};
                ImageAutoWhitePointEngine().calculateWhitePoint(toned, white, &task);
                return QColor(white[0], white[1], white[2]);
            };
        },
        [this](Outcome<QColor> found) {
            if (const QColor *white = found.valueOrShowError(itemWidget()))
                m_panel->setWhitePoint(*white);
        });
}

void AdjustmentsNavigateItem::showSceneToDropper()
{
    // Called when the dropper is switched and after each drawing, so the tool gets the latest
    // preview whichever comes first.
    if (m_pivot->hasAttached(&m_dropper) && !m_toned.isNull())
        m_dropper.onPreviewImageChanged(toPreview(m_toned));
}

void AdjustmentsNavigateItem::saveToFile()
{
    auto *dialog = new FileDialog(itemWidget(), tr("save HDR file"), FileDialog::AnyFile, {}, QStringLiteral("*.hdr"));
    dialog->setDefaultSuffix(QStringLiteral("hdr"));
    // Needs the default suffix, which is therefore set before.
    suggestFileBeside(m_photo.getFilePath(), dialog);
    // Writes the merge itself, without the look from the panel.
    const auto write = [this](const QString &path) {
        ProcessingDialog::run(
            m_line, itemWidget(),
            [map = m_map, path] { return [=](DefaultProgressDelegate &task) { HDRFileEngine().writeToFile(path, map, &task); }; },
            [this](Outcome<void> saved) { saved.valueOrShowError(itemWidget()); });
    };
    connect(dialog, &QFileDialog::fileSelected, this, [this, write](const QString &chosen) {
        // "a.HDR" is taken as it is, while "a" becomes "a.hdr" and "a.jpg" becomes "a.jpg.hdr". If
        // a file with the extended name exists, the user is asked again.
        const bool complete = chosen.endsWith(QLatin1String(".hdr"), Qt::CaseInsensitive);
        const QString path = complete ? chosen : chosen + QStringLiteral(".hdr");
        if (complete || !QFileInfo::exists(path)) {
            write(path);
            return;
        }
        // The dialog has asked only about the name without the suffix
        auto *box = new QMessageBox(QMessageBox::Warning, tr("Glintmark HDR"),
                                    tr("%1 already exists. It will be replaced.").arg(QFileInfo(path).fileName()),
                                    QMessageBox::Ok | QMessageBox::Cancel, itemWidget());
        box->setAttribute(Qt::WA_DeleteOnClose);
        connect(box, &QMessageBox::accepted, this, [write, path] { write(path); });
        box->open();
    });
    dialog->open();
}

void AdjustmentsNavigateItem::forwardTransfer(std::function<void(std::any)> go)
{
    if (!m_isComplete)
        return;
    // The drawing isn't needed once the page is left. If making the image fails or is cancelled,
    // redraw() below makes up for it.
    m_drawing.cancel();
    ProcessingDialog::run(
        m_line, itemWidget(),
        [this] {
            return [map = m_map, size = m_fullSize, look = m_panel->getExternalOptimizationParams(), photo = m_photo](DefaultProgressDelegate &task) {
                SequenceProgressDelegateProxy steps(unsigned(stepsOf(look)), &task);
                Toned toned{applyLook(map, size, look, true, &steps), look.blackAndWhite != 0};
                // Copies the attributes of the first photo, but keeps the size and format of the
                // new image.
                toned.image.updateAttributesIgnoreSizeAndFormat(photo);
                return toned;
            };
        },
        [this, go = std::move(go)](Outcome<Toned> made) {
            if (Toned *toned = made.valueOrShowError(itemWidget()))
                go(std::move(*toned));
            else
                redraw();
        });
}

void AdjustmentsNavigateItem::backwardTransfer(std::function<void(std::any)> go)
{
    // The list of photos and the look stay, so coming back with one of the same photos keeps the
    // user's changes.
    forgetMerge();
    m_frame->viewer()->fitWindow(); // so that the next merge fits into the view
    go({});
}
