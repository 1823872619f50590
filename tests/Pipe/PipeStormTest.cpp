/*
 * Checks tile computation under random interference by recomputing pixels with plain formulas.
 * Desk gives each settings object a serial number and keeps it in a history at that index. The
 * filters from Far on mark their tiles with this serial, so a reader can take a finished tile,
 * look up the settings that made it and compare pixels with s_formulas. The first two steps come
 * from renderers that belong to the first stack and fill whole batches of queued tiles. One thread
 * makes the changes while five readers wait for tiles. Readers only count their findings, and the
 * test function judges the counters after they have ended.
 */
#include "Pipe/TestVersion.h"
#include "options/Tables.h"
#include "support/TestMain.h"
#include "tasks/TaskRoom.h"

#include "Pipe/core/LayerFilter.h"
#include "Pipe/core/Renderer.h"
#include "Pipe/core/TileMapper.h"
#include "core/values/BError.h"
#include "tasks/allocators/AnonAllocator.h"
#include "tasks/scheduler/TMMangler.h"
#include "tasks/scheduler/TMRequestor.h"

#include <QElapsedTimer>

#include <cmath>
#include <random>
#include <set>

// Two tile stacks with exact integer arithmetic, the second one reading from the first, are computed by a
// few threads with little memory. Meanwhile, settings change, pictures are purged and versions are closed.
// Each reader computes the expected pixels itself.
namespace PipeStorm {

// With 64-pixel tiles, the full picture needs 7 columns and 5 rows. The last ones are only partly
// covered.
constexpr int s_width = 420, s_height = 300, s_tile = 64, s_pad = 4;

// The order is binding: these values index `value`, `changed` and s_formulas, and they must equal
// the step numbers that the first pipeline gets from the order of its filters.
enum Step { Source, Heal, Far, Crop, Layers, Mirror, Fails, Last, StepCount };

std::atomic<long> s_runs{0}, s_reads{0}, s_good{0}, s_wrong{0}, s_changes{0};

// Returns 0 to below - 1. `below` must be positive, because zero would be a division by zero.
int random(int below)
{
    // Each thread has its own generator, so no lock is needed that would bring the threads into
    // step with each other.
    static thread_local std::mt19937 generator(std::random_device{}());
    return int(generator() % unsigned(below));
}

void pause()
{
    // One call in 6 yields. Of the others, one in 50 sleeps, which is one call in 60 altogether.
    // This shifts the threads against each other at the places where a race could matter.
    if (random(6) == 0)
        std::this_thread::yield();
    else if (random(50) == 0)
        std::this_thread::sleep_for(std::chrono::microseconds(random(600)));
}

void wrong(const char *what, int a = 0, int b = 0)
{
    // Only the first 20 messages are printed, but the counter goes on, because the test compares
    // it with zero at the end.
    if (s_wrong++ < 20)
        qWarning("Storm: %s (%d, %d)", what, a, b);
}

/// Full effect inside a rectangle of the shot, none outside.
class Box : public SettingsRegion
{
public:
    explicit Box(const QRect &rect) : rect(rect) { position = 0; id = 0; }
    RegionType type() const override { return Circular; }
    std::unique_ptr<SettingsRegion> duplicate() const override { return std::make_unique<Box>(*this); }
    void applyTransform(const QTransform &) override {}
    QRectF maskBounds() const override { return rect; }
    MaskReader maskReader(AutoUser &, int, QSize) const override
    {
        // The lambda holds its own copy of the rectangle, so it doesn't depend on the lifetime of
        // this object.
        return [rect = rect](QPointF first, QPointF step, int count, quint16 *values) {
            for (int i = 0; i < count; ++i) {
                // Rounding down assigns a point to the pixel that contains it: 49.5 becomes 49 and
                // is outside a box that begins at 50. A cast alone would round -0.5 to 0.
                const QPointF at = first + i * step;
                values[i] = rect.contains(int(std::floor(at.x())), int(std::floor(at.y()))) ? 65535 : 0;
            }
        };
    }
    void writeShape(RegionFields &) const override {}
    void readShape(const RegionFields &) override {}
    const QRect rect;
};

/// Settings with a number for each step. `changed`: the serial number of
/// the last change to this step or an earlier one.
class Numbers : public ProcessingSettings
{
public:
    Numbers() : ProcessingSettings(false)
    {
        // Layer 0 has no region and thus affects the whole picture. Layers 1 and 2 are limited to
        // their boxes.
        addLayer(SettingsLayer(OptionList(true), 0, 0));
        for (int layer = 1; layer <= 2; ++layer) {
            SettingsLayer upper(OptionList(true), layer, layer);
            upper.addRegion(std::make_shared<Box>(box(layer)));
            addLayer(upper);
        }
        value.fill(0);
        changed.fill(0);
    }
    // The boxes overlap in x 150 to 219 and y 70 to 159, so a wrong order of the layers would also
    // show in the pixels.
    static QRect box(int layer) { return layer == 1 ? QRect(50, 40, 170, 120) : QRect(150, 70, 130, 190); }

    // Also the index of these settings in the history of their version.
    int serial = 0;
    std::array<int, StepCount> value;
    // Never decreases from one step to the next, because a change also marks all later steps. The
    // entry of Last is therefore the serial number of the latest change.
    std::array<int, StepCount> changed;

    // Gives x from 10 to 49 and y from 5 to 34. The cropped picture always stays inside the shot:
    // for the number 75, the origin is (45, 20) and the size 355 x 235, which ends at x = 400 of
    // 420.
    QPoint cropOrigin() const { return {10 + value[Crop] % 40, 5 + value[Crop] % 30}; }
    // Ranges from 291 x 211 to 360 x 260, so the number of tile columns changes between 5 and 6
    // and the rows between 4 and 5.
    QSize cropSize() const { return {s_width - 60 - value[Crop] % 70, s_height - 40 - value[Crop] % 50}; }
    // True for one number in 16. The initial 0 and the 1 that Desk::change sets for pictures that
    // must succeed are not among them.
    bool fails() const { return value[Fails] % 16 == 7; }
};

// The cast is unchecked. It relies on Desk giving nothing but Numbers to its versions.
const Numbers &numbers(const ProcessingSettings &settings) { return static_cast<const Numbers &>(settings); }

// --- What each step makes of a pixel, whatever its coordinates

quint16 source(const Numbers &n, int x, int y, int c) { return quint16((x * 7 + y * 131 + c * 977 + n.value[Source]) * 2531 >> 2); }
// Repeats the edge pixels outside the picture, as Sampler does. Each later formula clamps to the
// picture it reads from, so the results also hold for the padding of a tile.
quint16 sourceInside(const Numbers &n, int x, int y, int c)
{
    return source(n, std::clamp(x, 0, s_width - 1), std::clamp(y, 0, s_height - 1), c);
}
quint16 heal(const Numbers &n, int x, int y, int c) { return quint16(sourceInside(n, x, y, c) * 3 + n.value[Heal]); }
quint16 healInside(const Numbers &n, int x, int y, int c)
{
    return heal(n, std::clamp(x, 0, s_width - 1), std::clamp(y, 0, s_height - 1), c);
}
// Reads 17 pixels to the left and 17 down, which is much more than the padding of 4. The filter
// therefore can't do without neighbouring tiles.
quint16 far(const Numbers &n, int x, int y, int c)
{
    return quint16(healInside(n, x, y, c) + 5 * healInside(n, x - 17, y, c) + 3 * healInside(n, x, y + 17, c) + n.value[Far]);
}
quint16 crop(const Numbers &n, int x, int y, int c)
{
    const QPoint at = QPoint(x, y) + n.cropOrigin();
    return far(n, std::clamp(at.x(), 0, s_width - 1), std::clamp(at.y(), 0, s_height - 1), c);
}
// Blending at full effect, with the weights 65535 and 0. The division by 65536 instead of 65535
// makes each value except 0 smaller by one: 1000 becomes 999. The factors must be unsigned,
// because 65535 * 65535 doesn't fit into an int.
quint16 blended(quint16 over, quint16 under) { return quint16((65535u * over + 0u * under) >> 16); }
quint16 layers(const Numbers &n, int x, int y, int c)
{
    // Example for a pixel in both boxes, with 1000 from the crop and the number 5: the sum is
    // 1005, the XOR gives 1000, blended 999, plus 7 is 1006, blended 1005.
    quint16 value = quint16(crop(n, x, y, c) + n.value[Layers]);
    // The boxes are fixed in the shot, but x and y count from the corner of the crop, so the
    // origin is added first.
    if (Numbers::box(1).contains(QPoint(x, y) + n.cropOrigin()))
        value = blended(quint16(value ^ n.value[Layers]), value);
    if (Numbers::box(2).contains(QPoint(x, y) + n.cropOrigin()))
        value = blended(quint16(value + 7), value);
    return value;
}
quint16 mirror(const Numbers &n, int x, int y, int c)
{
    const QSize size = n.cropSize();
    // The clamp after mirroring turns padding beyond one edge into copies of the pixel at the
    // opposite edge of the input.
    return quint16(layers(n, std::clamp(size.width() - 1 - x, 0, size.width() - 1), std::clamp(y, 0, size.height() - 1), c) + n.value[Mirror]);
}
quint16 fails(const Numbers &n, int x, int y, int c) { return quint16(mirror(n, x, y, c) + n.value[Fails]); }
quint16 last(const Numbers &n, int x, int y, int c) { return quint16(fails(n, x, y, c) ^ n.value[Last]); }

using Formula = quint16 (*)(const Numbers &, int, int, int);
// Indexed by Step, so a new step needs its formula at the same place.
constexpr Formula s_formulas[] = {source, heal, far, crop, layers, mirror, fails, last};

/// Returns pixels at any position of a step's picture, read from the tiles that contain them.
class Sampler
{
public:
    // Keeps a reference to the mapper, which must outlive the sampler. The size is that of the
    // step that is read, not of the step being computed.
    Sampler(const TileMapper &tiles, int step, QSize size) : m_tiles(tiles), m_step(step), m_size(size) {}
    quint16 operator()(int x, int y, int c)
    {
        // Clamping comes before the division, because negative coordinates would be rounded
        // towards zero and give the wrong tile. It also means that the padding of the input tiles
        // is never read.
        x = std::clamp(x, 0, m_size.width() - 1);
        y = std::clamp(y, 0, m_size.height() - 1);
        // Remembers the last tile, since neighbouring pixels are mostly in the same one. The
        // initial -1 matches no tile, so the first call always fetches an image.
        if (x / s_tile != m_col || y / s_tile != m_row) {
            m_col = x / s_tile;
            m_row = y / s_tile;
            m_image = m_tiles.imageAt(m_col, m_row, m_step);
        }
        // The strides are in bytes, and halving them gives samples of 16 bits. For x = 130 and y =
        // 70, this reads column 2 and row 6 of the tile in column 2 and row 1.
        return m_image->origin16[(y - m_row * s_tile) * (m_image->rowBytes / 2) + c * (m_image->planeBytes / 2) + x - m_col * s_tile];
    }

private:
    const TileMapper &m_tiles;
    const int m_step;
    const QSize m_size;
    int m_col = -1, m_row = -1;
    BImage *m_image = nullptr;
};

// Replaces each sample of a tile including its padding, 72 x 72 in each of three channels. `work`
// gets the old sample and the position in the picture. Its int result is cut to 16 bits, which
// matches the overflow in the formulas.
template<class Work> void forPixels(BImage &image, int x, int y, Work work)
{
    for (int c = 0; c < 3; ++c)
        for (int row = -s_pad; row < s_tile + s_pad; ++row)
            for (int col = -s_pad; col < s_tile + s_pad; ++col) {
                quint16 &sample = image.origin16[row * (image.rowBytes / 2) + c * (image.planeBytes / 2) + col];
                sample = quint16(work(sample, x + col, y + row, c));
            }
}

/// Marks a picture with the settings that made it.
void sign(StackTile &tile, const Numbers &n)
{
    tile.setProperty("settings", QVariant::fromValue(quintptr(&n)));
    // `check` finds the settings by this number. A tile without it is not compared.
    tile.setProperty("serial", n.serial);
    ++s_runs;
    pause();
}

// Computes whole batches of queued tiles for Source or Heal. SourceFilter and HealFilter then take
// over the pictures one by one.
class StormRenderer : public Renderer
{
public:
    using Renderer::Renderer;
    bool valid() override { return false; }
    TMReturnStatus run() override
    {
        const AssetPtr<TileStack> stack = this->stack();
        // Read before the settings. In the other order, a change in between could deliver pixels
        // of the old settings under the new revision.
        const int revision = stack->revision();
        const std::shared_ptr<const ProcessingSettings> settings = stack->processingSettings();
        Tiles tiles;
        {
            // Works on a copy, so the list isn't locked during the computation and other threads
            // can queue further tiles.
            const std::lock_guard list(*waitList());
            tiles = m_queued;
        }
        {
            const Filling filling(stack, step);
            for (const auto &[cell, tile] : tiles) {
                pause();
                fill(*stack, *tile, numbers(*settings));
                if (step == Heal && stack->revision() != revision)
                    break; // gives up; the other tiles are reported below
            }
            // Goes through all tiles of the batch, including those left unfilled after giving up.
            // Otherwise their waiting threads would hear nothing.
            for (const auto &[cell, tile] : tiles) {
                pause();
                // Changes of later steps don't affect a source
                const int newest = stack->revision();
                // The pixels of a source depend on no other number. If only Crop changed during
                // the computation, for example, the tile can count as made for the newest revision
                // and needn't be computed again.
                const bool same = step == Source && numbers(*stack->processingSettings()).value[Source] == numbers(*settings).value[Source];
                deliver(*tile, same ? newest : revision, 0);
            }
        }
        // The check for an empty queue and the end of the run must happen under the same lock, or
        // a tile queued in between would be forgotten.
        std::unique_lock list(*waitList());
        if (!m_queued.empty())
            return {TMReturnStatus::Requeue};
        waitList()->setError(0);
        // `release` gives up the ownership without unlocking, so the mutex is handed to the caller
        // still locked.
        return {TMReturnStatus::Done, list.release()};
    }

private:
    void fill(TileStack &stack, StackTile &tile, const Numbers &n)
    {
        if (step == Source) {
            // Needs no input and doesn't clamp. Pixels outside the picture may have any value
            // here, because Sampler never reads them.
            forPixels(*tile.imageOfFormat(3, 2, s_pad), tile.x, tile.y, [&](int, int x, int y, int c) { return source(n, x, y, c); });
            return;
        }
        AutoUser user;
        // Includes the padding, which belongs to the neighbouring tiles: the tile at x = 64 needs
        // the pixels from 60 to 131.
        const QRect area(tile.x - s_pad, tile.y - s_pad, s_tile + 2 * s_pad, s_tile + 2 * s_pad);
        const auto inputs = stack.tilesIn(area, Source);
        for (const AssetPtr<StackTile> &input : inputs) {
            // Blocks instead of parking, because a parked renderer would have to store its state
            if (input->waitBlock(user) && !input->valid())
                return;
        }
        try {
            const TileMapper mapper(inputs, 0);
            Sampler sample(mapper, Source, {s_width, s_height});
            forPixels(*tile.imageOfFormat(3, 2, s_pad), tile.x, tile.y,
                      [&](int, int x, int y, int c) { return sample(x, y, c) * 3 + n.value[Heal]; });
        } catch (const BError &) {
            // A BError while reading the inputs leaves this tile without a picture, and the
            // renderer goes on with the rest of its batch.
            tile.setImage(nullptr, true);
        }
    }
};

class SourceFilter : public PipeFilter
{
public:
    QString name() const override { return "Source"; }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    bool isSlow(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    bool isPixelSource(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    QSize size(const ProcessingSettings &, const PipeSettings &, const QSize &) const override { return {s_width, s_height}; }
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override
    {
        AutoUser user;
        // The name must be the one under which Desk::open adds the renderer to the stack.
        const AssetPtr<StackTile> rendered = renderedTile(tile, step, "SourceRenderer", user);
        pause();
        // Takes over the picture of the renderer without a serial number, so `check` skips these
        // tiles. The same holds for HealFilter.
        tile.setImage(rendered->image());
    }
};

class HealFilter : public PipeFilter
{
public:
    QString name() const override { return "Heal"; }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    bool isSlow(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    bool isLargeRadius(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override
    {
        AutoUser user;
        const AssetPtr<StackTile> rendered = renderedTile(tile, step, "HealRenderer", user);
        pause();
        tile.setImage(rendered->image());
    }
};

class FarFilter : public PipeFilter
{
public:
    QString name() const override { return "Far"; }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    bool isLargeRadius(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override
    {
        QList<BaseAssetPtr> inputs;
        // The padding and the distance add up: for the tile at x = 64, the first pixel is 60 and
        // its left partner is 43, which is 64 - 21.
        const int reach = s_pad + 17;
        for (const auto &input : tile.stack()->tilesIn({tile.x - reach, tile.y - reach, s_tile + 2 * reach, s_tile + 2 * reach}, step - 1))
            inputs.append(input);
        return inputs;
    }
    void run(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const override
    {
        const Numbers &n = numbers(settings);
        const TileMapper mapper(tile.prerequisites(), pipe.mip);
        pause();
        Sampler in(mapper, step - 1, tile.stack()->stepSize(step - 1));
        forPixels(*tile.imageOfFormat(3, 2, s_pad), tile.x, tile.y, [&](int, int x, int y, int c) {
            // The same sum as in the formula `far`. It is calculated as int and cut to 16 bits
            // only when it is stored.
            return in(x, y, c) + 5 * in(x - 17, y, c) + 3 * in(x, y + 17, c) + n.value[Far];
        });
        sign(tile, n);
    }
};

class CropFilter : public PipeFilter
{
public:
    QString name() const override { return "Crop"; }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    QSize size(const ProcessingSettings &settings, const PipeSettings &, const QSize &) const override { return numbers(settings).cropSize(); }
    QTransform transform(const ProcessingSettings &settings, const PipeSettings &, const QSize &) const override
    {
        const QPoint origin = numbers(settings).cropOrigin();
        // Maps positions of the input to the output, hence the negative sign. The area in
        // `prerequisites` goes the other way and adds the origin.
        return QTransform::fromTranslate(-origin.x(), -origin.y());
    }
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &settings, const PipeSettings &, StackTile &tile) const override
    {
        const QPoint origin = numbers(settings).cropOrigin();
        QList<BaseAssetPtr> inputs;
        // In coordinates of the input: with an origin of 45, the first tile needs the pixels from
        // x = 41.
        const QRect area(tile.x - s_pad + origin.x(), tile.y - s_pad + origin.y(), s_tile + 2 * s_pad, s_tile + 2 * s_pad);
        for (const auto &input : tile.stack()->tilesIn(area, step - 1))
            inputs.append(input);
        return inputs;
    }
    void run(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const override
    {
        const Numbers &n = numbers(settings);
        const TileMapper mapper(tile.prerequisites(), pipe.mip);
        pause();
        Sampler in(mapper, step - 1, tile.stack()->stepSize(step - 1));
        forPixels(*tile.imageOfFormat(3, 2, s_pad), tile.x, tile.y,
                  [&](int, int x, int y, int c) { return in(x + n.cropOrigin().x(), y + n.cropOrigin().y(), c); });
        sign(tile, n);
    }
};

// Uses both ways to change a layer: layers 0 and 1 modify rows through forRows, while layer 2
// fills the temporary image and asks for blending. Both must give what the formula `layers`
// predicts.
class LayersFilter : public LayerFilter
{
public:
    QString name() const override { return "Layers"; }
    bool needsToRunLayer(const ProcessingSettings &, const PipeSettings &, const SettingsLayer *) const override { return true; }
    void runLayer(const ProcessingSettings &settings, const PipeSettings &, StackTile &tile, const SettingsLayer *layer) const override
    {
        const int number = numbers(settings).value[Layers];
        if (layer->id == 2) { // sets the pixels of the layer itself
            // The temporary image starts as a copy of the result so far, because the layer adds to
            // what is below it.
            tile.tempImage()->copy(tile.image().get());
            forPixels(*tile.tempImage(), 0, 0, [](int sample, int, int, int) { return sample + 7; });
            tile.setNeedsBlending(true);
        } else {
            forRows(tile, layer, [&](const PixelRow &pixels) {
                for (quint16 *row : pixels.channels())
                    for (int i = 0; i < pixels.count; ++i)
                        row[i] = quint16(layer->id == 0 ? row[i] + number : row[i] ^ number);
            });
        }
        // Happens once for each layer that is run, so s_runs counts layers here rather than tiles.
        sign(tile, numbers(settings));
    }
};

class MirrorFilter : public PipeFilter
{
public:
    QString name() const override { return "Mirror"; }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    QTransform transform(const ProcessingSettings &, const PipeSettings &, const QSize &input) const override
    {
        // Maps x to width - x. The pixel 0 covers 0 to 1 and lands on width - 1 to width, which is
        // why the pixel formulas contain an additional -1.
        return QTransform(-1, 0, 0, 1, input.width(), 0);
    }
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &settings, const PipeSettings &, StackTile &tile) const override
    {
        QList<BaseAssetPtr> inputs = all(settings, tile);
        // Announces only the first half of the inputs, rounded up, so that `run` has to ask for
        // the others: of 4 tiles, 2 are announced, and of a single tile, that one.
        inputs.resize((inputs.size() + 1) / 2);
        return inputs;
    }
    void run(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const override
    {
        const QList<BaseAssetPtr> known = tile.prerequisites();
        bool complete = true;
        // Collects all missing inputs before giving up the run, so that they can be requested
        // together.
        for (const BaseAssetPtr &input : all(settings, tile)) {
            if (!known.contains(input)) {
                tile.addLatePrerequisite(input);
                complete = false;
            }
        }
        // The tile is run again later. No pixel has been written until here, so the next run can
        // start from the beginning.
        if (!complete)
            throw TMReturnStatus(TMReturnStatus::Requeue);
        const Numbers &n = numbers(settings);
        const TileMapper mapper(tile.prerequisites(), pipe.mip);
        pause();
        const QSize size = tile.stack()->stepSize(step - 1);
        Sampler in(mapper, step - 1, size);
        forPixels(*tile.imageOfFormat(3, 2, s_pad), tile.x, tile.y,
                  [&](int, int x, int y, int c) { return in(size.width() - 1 - x, y, c) + n.value[Mirror]; });
        sign(tile, n);
    }

private:
    QList<BaseAssetPtr> all(const ProcessingSettings &settings, StackTile &tile) const
    {
        QList<BaseAssetPtr> inputs;
        const int width = numbers(settings).cropSize().width();
        // The mirrored right edge of the tile becomes the left edge of the area. With a width of
        // 355 and a tile at x = 64, the pixels 60 to 131 come from 223 to 294, and 355 - 64 - 64 -
        // 4 is 223.
        const QRect area(width - tile.x - s_tile - s_pad, tile.y - s_pad, s_tile + 2 * s_pad, s_tile + 2 * s_pad);
        for (const auto &input : tile.stack()->tilesIn(area, step - 1))
            inputs.append(input);
        return inputs;
    }
};

// Changes the picture of the previous step in place, including the padding, and therefore needs no
// input tiles.
class PlainFilter : public PipeFilter
{
public:
    explicit PlainFilter(Step what) : m_what(what) {}
    QString name() const override { return m_what == Fails ? "Fails" : "Last"; }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    void run(const ProcessingSettings &settings, const PipeSettings &, StackTile &tile) const override
    {
        const Numbers &n = numbers(settings);
        pause();
        // Throws before any pixel is changed and before the tile is signed.
        if (m_what == Fails && n.fails())
            throw BError("On purpose", BError::ProcessingFailed);
        forPixels(*tile.image(), tile.x, tile.y,
                  [&](int sample, int, int, int) { return m_what == Fails ? sample + n.value[Fails] : sample ^ n.value[Last]; });
        sign(tile, n);
    }

private:
    // Tells which number to use. The step number wouldn't do, because Last is the step 7 in the
    // first stack but 1 in the second.
    const Step m_what;
};

/// The first step of the second stack, which reads the picture before the other stack's last step.
class StackSourceFilter : public PipeFilter
{
public:
    QString name() const override { return "StackSource"; }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    bool isPixelSource(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    QSize size(const ProcessingSettings &, const PipeSettings &pipe, const QSize &) const override { return pipe.version->tileStack(0)->size(); }
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const override
    {
        // Both stacks have the same size and tile grid at this point, so one tile with the same
        // position is enough.
        return {pipe.version->tileStack(0)->tileAtXY(tile.x, tile.y, Fails)};
    }
    void run(const ProcessingSettings &settings, const PipeSettings &, StackTile &tile) const override
    {
        const AssetPtr<StackTile> input(tile.prerequisites().first());
        // This pointer keeps the picture alive during the pause, even if the input tile is purged.
        // It must be tested for null, because the purge may have come earlier.
        const std::shared_ptr<BImage> image = input->image();
        pause();
        if (!image)
            throw BError("Old tile list", BError::StaleTileList);
        tile.setImage(image);
        // Uses the serial number of this stack's own settings, although the input may have been
        // made with later ones.
        sign(tile, numbers(settings));
    }
};

struct Pipes
{
    Pipes()
    {
        // The order must follow Step, since the filters read their input from step - 1. The steps
        // are numbered only after all filters have been added.
        for (PipeFilter *filter : std::initializer_list<PipeFilter *>{new SourceFilter, new HealFilter, new FarFilter, new CropFilter,
                 new LayersFilter, new MirrorFilter, new PlainFilter(Fails), new PlainFilter(Last)})
            first.addFilter(filter, ImagePipeline::Back);
        for (PipeFilter *filter : std::initializer_list<PipeFilter *>{new StackSourceFilter, new PlainFilter(Last)})
            second.addFilter(filter, ImagePipeline::Back);
        first.numberSteps();
        second.numberSteps();
    }
    // The filters are owned here, so this object must outlive the stacks that use them.
    ~Pipes()
    {
        qDeleteAll(first.filters);
        qDeleteAll(second.filters);
    }
    ImagePipeline first, second;
};

class SmallAllocator : public AnonAllocator
{
public:
    explicit SmallAllocator(unsigned room)
        : AnonAllocator(&TileStack::s_tileAllocator, unsigned(std::ceil(room / MemoryManager::s_size)), false, "Storm tiles")
    {
    }
    void print() const
    {
        int shown = 0;
        // A set, because many of the remaining tiles can belong to the same stack, which is then
        // printed once.
        std::set<Asset *> families;
        const std::vector<BaseAssetPtr> left = behindPurgeLine();
        for (const BaseAssetPtr &asset : left)
            families.insert(asset->parentAsset().get());
        for (Asset *stack : families) {
            Asset *version = stack->parentAsset().get();
            qDebug("stack refs %d children %d queued %d; version refs %d children %d", stack->refs(), stack->childRefs(), stack->isQueued(), version->refs(), version->childRefs());
        }
        for (const BaseAssetPtr &asset : left) {
            if (shown++ < 3)
                qDebug("left: %s, %d references, %d uses, queued %d", qPrintable(asset->caption()), asset->refs(), asset->uses(), asset->isQueued());
        }
    }
};

/// The open version, and all its settings so far. They are kept, so that pictures can be compared with them.
class Desk
{
public:
    explicit Desk(Pipes &pipes) : m_pipes(pipes) { open(); }

    // A consistent copy of everything a reader needs. It holds references, so a version that is
    // replaced stays alive until the last reader has finished with it.
    struct View
    {
        AssetPtr<TestVersion> version;
        AssetPtr<TileStack> stack[2];
        // The position in the vector equals the serial number: the first settings have 0, and each
        // change appends the next.
        std::shared_ptr<std::vector<std::shared_ptr<const Numbers>>> history;
        std::shared_ptr<std::atomic<int>> told; // the latest serial number that both stacks have
    };
    View view()
    {
        const std::lock_guard lock(m_mutex);
        return m_view;
    }

    void open()
    {
        View next;
        auto settings = std::make_shared<Numbers>();
        next.version = new TestVersion(settings);
        next.history = std::make_shared<std::vector<std::shared_ptr<const Numbers>>>();
        // Readers access the elements without a lock while `change` appends, so the storage must
        // never move. The number of changes to one version must stay below this limit.
        next.history->reserve(200000);
        next.history->push_back(settings);
        next.told = std::make_shared<std::atomic<int>>(0);
        next.stack[0] = new TileStack(m_pipes.first, nullptr, next.version, 0, true);
        next.version->setTileStack(0, next.stack[0].get());
        // The renderers must be there before the stack becomes visible to readers, because the
        // first two filters look for them by name.
        next.stack[0]->addChildAsset("SourceRenderer", BaseAssetPtr(new StormRenderer(next.stack[0], Source)));
        next.stack[0]->addChildAsset("HealRenderer", BaseAssetPtr(new StormRenderer(next.stack[0], Heal)));
        next.stack[1] = new TileStack(m_pipes.second, nullptr, next.version, 0, true);
        next.version->setTileStack(1, next.stack[1].get());
        // Locks only for the exchange, when the new version is complete.
        const std::lock_guard lock(m_mutex);
        m_view = next;
    }

    // Must be called by one thread only: the last entry of the history is read and the next one
    // appended without a lock.
    void change(int step, bool mayFail = true)
    {
        const View now = view();
        auto next = std::make_shared<Numbers>();
        const Numbers &before = *now.history->back();
        next->serial = before.serial + 1;
        next->value = before.value;
        next->changed = before.changed;
        next->value[step] = random(5000);
        // Also overrides the random number if the step is Fails itself.
        if (!mayFail)
            next->value[Fails] = 1;
        // If the change with the serial number 8 concerns Crop, the steps from Crop to Last get 8,
        // while Source, Heal and Far keep their older numbers and their tiles remain acceptable.
        for (int at = step; at < StepCount; ++at)
            next->changed[at] = next->serial;
        // Comes before the version gets the settings, because from then on a filter can sign a
        // tile with this number and a reader may look it up.
        now.history->push_back(next);
        now.version->set(next);
        now.stack[0]->versionSettingsChanged(step);
        // Starts at the first step, because the second stack depends on the other stack's picture
        // and thus on nearly every number. `told` is raised after both calls, so readers never
        // demand settings that a stack hasn't heard of.
        now.stack[1]->versionSettingsChanged(0);
        *now.told = next->serial;
        ++s_changes;
    }

private:
    Pipes &m_pipes;
    std::mutex m_mutex;
    View m_view;
};

void check(const Desk::View &view, int which, StackTile &tile, int told)
{
    const std::shared_ptr<BImage> image = tile.image();
    const QMap<QString, QVariant> marks = tile.properties();
    // Comparing the image again after reading the marks ensures that both belong together. If the
    // tile was computed again in between, the pointer differs.
    if (!image || tile.image() != image || !marks.contains("serial"))
        return; // purged or computed again in the meantime, or made by a renderer
    ++s_good;
    // The vector has enough capacity for all settings, so it is never reallocated
    const Numbers &n = *view.history->data()[marks.value("serial").toInt()];
    const Numbers &known = *view.history->data()[told];
    // For the second stack, the entry of Last is used, which stands for the latest change of any
    // step.
    const int step = which == 0 ? tile.step : Last;
    // Settings newer than `told` are fine. If change 8 concerned Crop and change 9 Mirror, a
    // Layers tile signed with 8 is still right, but a Mirror tile needs 9.
    if (n.serial < known.changed[step])
        wrong("a valid tile shows old settings", n.serial, known.changed[step]);
    if (which == 1)
        return; // its input may be newer than its own settings
    // The part of the tile inside the picture, which can be smaller than 64 x 64 at the right and
    // lower edges.
    const QSize active = tile.activeSize();
    // Up to 300 random samples are enough over many reads and keep the readers fast. It stops at
    // the first wrong pixel, so one bad tile counts once.
    for (int i = 0; i < 300 && !active.isEmpty(); ++i) {
        const int col = random(active.width()), row = random(active.height()), c = random(3);
        const int got = image->origin16[row * (image->rowBytes / 2) + c * (image->planeBytes / 2) + col];
        if (got != s_formulas[step](n, tile.x + col, tile.y + row, c)) {
            wrong("a pixel is wrong in step", step, n.serial);
            break;
        }
    }
}

void readOne(Desk &desk)
{
    const Desk::View view = desk.view();
    const int which = random(3) == 0;
    TileStack &stack = *view.stack[which];
    // In the first stack, half of the reads go to the last step and the others are spread from Far
    // to Last. Source and Heal are left out because their tiles have no serial number.
    const int step = which == 1 ? random(2) : random(2) ? Last : 2 + random(StepCount - 2);
    const QSize size = stack.stepSize(step);
    // The size may have changed since it was read. The maximum keeps `random` from dividing by
    // zero.
    const AssetPtr<StackTile> tile = stack.tileAtXY(random(std::max(size.width(), 1)), random(std::max(size.height(), 1)), step);
    if (!tile)
        return wrong("no tile", step);
    AutoUser user;
    const int error = tile->waitBlock(user);
    ++s_reads;
    // Must be read before the tile is tested. With the opposite order, a change between the two
    // would make a tile that was valid a moment ago look outdated.
    const int told = *view.told;
    pause();
    // The tile may be valid in spite of an error from waiting, so the error is judged only if it
    // isn't.
    if (tile->valid())
        check(view, which, *tile, told);
    else if (error == TaskError::Unwanted)
        wrong("a wanted tile was given up", step);
    else if (error && error != TaskError::Outdated && error != 8088)
        wrong("an unknown error", error);
}

}

using namespace PipeStorm;

class PipeStormTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase() { buildOptionTables(); }
    void settingsChangeWhileTilesAreComputed_data();
    void settingsChangeWhileTilesAreComputed();
};

void PipeStormTest::settingsChangeWhileTilesAreComputed_data()
{
    QTest::addColumn<int>("room");
    // Not even the 35 tiles of one complete step fit into this, so pictures are constantly dropped
    // and computed again.
    QTest::addRow("room for 20 tiles") << 20;
    QTest::addRow("room for 200 tiles") << 200;
}

void PipeStormTest::settingsChangeWhileTilesAreComputed()
{
    QFETCH(int, room);
    // A missing or unreadable variable gives 0, and then the test runs for 2 seconds.
    const int seconds = std::max(qEnvironmentVariableIntValue("GLINTMARK_STORM_SECONDS"), 2);
    // Must be set before the first stack is created, because the formulas and Sampler assume this
    // grid.
    TileSize::s_width = TileSize::s_height = s_tile;
    TileSize::s_pad = s_pad;
    s_wrong = s_good = 0;
    {
        // Taken before anything is allocated, to compare with the number at the end.
        const size_t blocksBefore = BImagePool::instance()->blocksInUse();
        TaskRoom tasks(6);
        Allocator *const usual = TileStack::s_tileAllocator;
        auto *small = new SmallAllocator(unsigned(room));
        // Declared before the desk and therefore destroyed after it, when no stack needs the
        // filters any more.
        Pipes pipes;
        {
            Desk desk(pipes);
            std::atomic<bool> end{false};
            std::vector<std::thread> readers;
            for (int i = 0; i < 5; ++i)
                readers.emplace_back([&] {
                    while (!end)
                        readOne(desk);
                });
            QElapsedTimer time;
            time.start();
            long lastReads = -1;
            qint64 lastNews = 0;
            // On a busy machine it takes longer until a picture lasts long enough to be checked
            while (time.elapsed() < (s_good > 0 ? seconds : seconds + 100) * 1000) {
                // Half of the rounds change a number, 2 in 100 open a new version, 18 purge a
                // tile, and the remaining 30 only wait.
                const int what = random(100);
                if (what < 50)
                    desk.change(random(StepCount));
                else if (what < 52)
                    desk.open();
                else if (what < 70)
                    if (const AssetPtr<StackTile> tile = desk.view().stack[0]->tileAt(random(6), random(4), random(StepCount)))
                        tile->doPurge();
                // Usually short pauses, but sometimes long enough for whole pictures
                const int haste = random(100);
                // 5 of 100 pauses last up to 300 ms, 25 up to 20 ms and the others up to 1.5 ms.
                std::this_thread::sleep_for(std::chrono::microseconds(haste < 5 ? random(300000) : haste < 30 ? random(20000) : random(1500)));
                // A minute without a single finished read counts as a deadlock. Aborting is the
                // only way out, because the readers could no longer be joined.
                if (s_reads != lastReads) {
                    lastReads = s_reads;
                    lastNews = time.elapsed();
                } else if (time.elapsed() - lastNews > 60000) {
                    qFatal("Storm: nothing moves");
                }
            }
            // The readers refer to `desk` and `end` on this stack, so they must be joined before
            // the scope is left.
            end = true;
            for (std::thread &reader : readers)
                reader.join();

            // After the last change, each pixel must have the latest settings, also in tiles that were computed before
            desk.change(Fails, false);
            const Desk::View view = desk.view();
            const Numbers &n = *view.history->back();
            for (const AssetPtr<StackTile> &tile : view.stack[0]->tilesIn({0, 0, s_width, s_height})) {
                AutoUser user;
                // Nothing changes settings any more and the number for Fails is harmless, so here
                // each error is a real one, unlike in readOne.
                QCOMPARE(tile->waitBlock(user), 0);
                QVERIFY(tile->valid());
                const std::shared_ptr<BImage> image = tile->image();
                // Compares every visible pixel of the first channel, whereas the readers take
                // random samples from all three.
                for (int row = 0; row < tile->activeSize().height(); ++row)
                    for (int col = 0; col < tile->activeSize().width(); ++col)
                        if (image->origin16[row * (image->rowBytes / 2) + col] != last(n, tile->x + col, tile->y + row, 0))
                            QFAIL("the last picture is wrong");
            }

            // The program ends while tiles are being computed
            desk.change(Source, false);
            TMRequestor requestor;
            const auto unfinished = desk.view().stack[0]->tilesIn({0, 0, s_width, s_height});
            for (const AssetPtr<StackTile> &tile : unfinished) {
                requestor.addTask(tile.get(), 0);
                tile->validate();
            }
            // The random delay lets the end come at different moments: before the work has
            // started, in the middle or after it.
            std::this_thread::sleep_for(std::chrono::microseconds(random(20000)));
            // Comes before the desk is destroyed, so that no thread still works on its tiles.
            tasks.endAllWork();
        }
        qDebug("%ld runs of filters, %ld reads, %ld pictures checked, %ld changes", s_runs.load(), s_reads.load(), s_good.load(), s_changes.load());
        // Caches may still hold tiles legitimately. Only after they are emptied does a remaining
        // tile mean that somebody kept a reference.
        MemoryManager::instance()->dropCaches();
        Sweeper::instance()->flush();
        // Printed before the comparison, because a failing QCOMPARE leaves the function at once.
        if (small->count())
            small->print();
        QCOMPARE(small->count(), 0);
        QVERIFY(small->inOrder());
        QCOMPARE(BImagePool::instance()->blocksInUse(), blocksBefore);
        delete small;
        // The next row of test data saves this pointer again and must find the usual allocator.
        TileStack::s_tileAllocator = usual;
    }
    // The readers can't fail the test themselves, because the macros only return from the function
    // they are in. They count instead, and the sum is judged here.
    QCOMPARE(s_wrong.load(), 0L);
    // Without this, a run in which no picture lasted long enough to be compared would pass.
    QVERIFY(s_good > 0);
}

GLINTMARK_TEST(PipeStormTest)
#include "PipeStormTest.moc"
