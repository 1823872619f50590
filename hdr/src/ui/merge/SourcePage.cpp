#include "ui/merge/SourcePage.h"

#include "EngineAdapt/ImageComposeEngine.h"
#include "EngineAdapt/ImageConversion.h"
#include "base/ProcessingDialog.h"
#include "core/values/ShownTexts.h"
#include "ui/view/HDRImageViewer.h"

#include <QFileInfo>
#include <QPushButton>

namespace {

/// Shows the active photo. The page owns the photos.
class SourcePivot : public HDRImageScenePivot
{
public:
    SourcePivot(const SourcePhotos &photos, const ThumbnailSlideBar &strip) : m_photos(photos), m_strip(strip) {}

    HDRImage current() const override { return m_strip.active() < 0 ? HDRImage() : m_photos.at(m_strip.active())->image(); }

private:
    const SourcePhotos &m_photos;
    const ThumbnailSlideBar &m_strip;
};

}

SourcePage::SourcePage(QWidget *controls)
    : m_strip(new ThumbnailSlideBar(m_photos))
    , m_pivot(std::make_unique<SourcePivot>(m_photos, *m_strip))
    , m_frame(std::make_unique<PageFrame>(controls, m_strip))
{
    m_frame->viewer()->setHDRImageScenePivot(m_pivot.get());
    connect(m_strip, &ThumbnailSlideBar::activeChanged, this, [this] { showActive(); });
    connect(m_frame.get(), &PageFrame::processClicked, this, &NavigateItem::forwards);
}

SourcePage::~SourcePage() = default;

void SourcePage::showPicture(std::function<HDRPreviewImage(ProgressDelegate &)> work)
{
    m_pictures.renew([work = std::move(work)] { return [work](DefaultProgressDelegate &task) { return work(task); }; },
                     [this](Outcome<HDRPreviewImage> made) {
                         if (HDRPreviewImage *picture = made.valueOrShowError(itemWidget()); picture && m_photos.count() > 0)
                             m_pivot->getHDRScene()->setSceneImage(*picture);
                     });
}

void SourcePage::showActive()
{
    if (m_strip->active() < 0)
        m_pivot->getHDRScene()->clear();
    else
        showPicture([phase = m_photos.at(m_strip->active())](ProgressDelegate &task) { return toPreview(phase->image(), &task); });
}

void SourcePage::load(const QStringList &paths, std::function<void()> ended)
{
    m_failures.clear();
    const auto loaded = [this](const QString &path, Outcome<LoadedPhoto> outcome) {
        LoadedPhoto *const photo = outcome.value();
        const bool accepted = photo && m_photos.accepts(photo->image);
        if (accepted)
            m_photos.insertSource(*photo);
        const QString problem = accepted ? photo->image.damage() : photo ? QObject::tr("The photos differ in size or kind.") : outcome.message();
        if (!problem.isEmpty() && !outcome.isCancelled())
            m_failures << labelled(QFileInfo(path).fileName(), problem);
    };
    ProcessingDialog::run(
        m_line, itemWidget(),
        [=] { return [=](DefaultProgressDelegate &task) { ImageLoader::loadImages(paths, task, loaded); }; },
        [this, ended = std::move(ended)](Outcome<void> outcome) {
            outcome.valueOrShowError(itemWidget());
            if (!m_failures.isEmpty())
                showError(itemWidget(), m_failures.join(QLatin1Char('\n')));
            ended();
        });
}

void SourcePage::merge(const ComposeOptions &options, const QList<ImageMasks> &masks, std::function<void(std::any)> go)
{
    constexpr QSize previewSize(300, 210);
    ProcessingDialog::run(
        m_line, itemWidget(),
        [=, phases = m_photos.all()] {
            return [=](DefaultProgressDelegate &task) {
                ComposeEvent event{{}, SourcePhotos::getHDRImages(phases, task), masks, options, {}};
                ComposeOptions small = options;
                small.setComposeRect({QPoint(), phases[0]->fullSize.scaled(previewSize, Qt::KeepAspectRatio)});
                event.preview = ImageComposeEngine().compose(event.images, masks, small, &task);
                event.look = firstLook(event.preview, event.images.last(), &task);
                return event;
            };
        },
        [this, go = std::move(go)](Outcome<ComposeEvent> merged) {
            ComposeEvent *const event = merged.value();
            if (!event) {
                if (!merged.isCancelled())
                    showError(itemWidget(), tr("The images could not be merged."));
                return;
            }
            go(std::move(*event));
            // Frees memory for the next pages
            m_line.asyncQueueTask([phases = m_photos.all()] { return [=](DefaultProgressDelegate &task) { SourcePhotos::park(phases, task); }; },
                                  [](const Outcome<void> &) {});
        });
}

void SourcePage::afterBackwardNavigateIn(const std::any &)
{
    m_line.cancel(); // stops the parking of photos, which will soon be needed again
}
