/*
 * Decodes photos in up to three parallel lanes and delivers them in the order of the paths. Each
 * lane takes the next index from a shared counter, decodes without holding the lock, stores the
 * outcome and then delivers whatever is ready. The mutex guards both counters and the list of
 * outcomes.
 */
#include "ui/merge/ImageLoader.h"

#include "EngineAdapt/HDRImageReader.h"
#include "EngineAdapt/ImageConversion.h"
#include "base/ProgressDelegate.h"
#include "core/parallel/ParallelLoop.h"
#include "ui/merge/ThumbnailSlideBar.h"

LoadedPhoto::LoadedPhoto(const HDRImage &image) : image(image), thumbnail(toThumbnail(image, ThumbnailSlideBar::pictureSize).thumbnail) {}

void ImageLoader::loadImages(const QStringList &paths, DefaultProgressDelegate &task,
                             const std::function<void(const QString &path, Outcome<LoadedPhoto>)> &loaded)
{
    const int count = int(paths.size());
    std::mutex mutex;
    std::vector<std::optional<Outcome<LoadedPhoto>>> outcomes(count);
    int begun = 0, told = 0;
    const auto lane = [&](int) {
        CancelOnlyDelegate cancelOnly(&task);
        std::unique_lock lock(mutex);
        while (begun < count && !task.isCancelled()) {
            const int index = begun++;
            lock.unlock();
            auto outcome = Outcome<LoadedPhoto>::of([&] { return LoadedPhoto(HDRImageReader().read(paths[index], &cancelOnly)); });
            lock.lock();
            outcomes[index] = std::move(outcome);
            // A photo that is finished early waits for those before it: if the second is ready
            // first, the lane that finishes the first one delivers both.
            for (; told < count && outcomes[told]; ++told) {
                task.tell([loaded, path = paths[told], photo = std::move(*outcomes[told])]() mutable { loaded(path, std::move(photo)); });
                task.reportProgressAsync(told + 1, {0, count}, QString());
            }
        }
    };
    parallelItems(std::min(count, 3), lane);
    // Cancelled lanes just stop taking photos, so the caller learns of it here.
    task.throwIfCancelled();
}
