// Tests one filter at a time, on a computed picture.
#pragma once

#include "Pipe/Pictures.h"
#include "color/ColorRoom.h"
#include "color/profiles/MatrixProfile.h"
#include "options/Tables.h"

using Paint = std::function<Color(int x, int y)>;

/// The source of the pipeline, which computes its pixels.
class PaintedFilter : public PipeFilter
{
public:
    // The filter ignores settings in its answers: it runs for any options and counts as the source
    // of pixels, so nothing has to come before it.
    QString name() const override { return QStringLiteral("Painted"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    bool isPixelSource(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    QSize size(const ProcessingSettings &, const PipeSettings &pipe, const QSize &) const override { return pipe.version->mipSize(pipe.mip); }
    void run(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const override
    {
        const auto image = tile.imageOfFormat(3, 2, pipe.tilePad);
        const int pad = pipe.tilePad;
        ++runs;
        // The padding around a tile is painted too, so paint is also asked for places outside the
        // picture: with a padding of 2, the tile at column 0 asks for column -2.
        for (int y = -pad; y < image->height + pad; ++y) {
            for (int x = -pad; x < image->width + pad; ++x) {
                const Color color = paint(tile.x + x, tile.y + y);
                // planeBytes and rowBytes count bytes while origin16 counts 16-bit samples, hence
                // the halves. Values outside 0 to 65535 wrap around: -20 is stored as 65516.
                for (int c = 0; c < 3; ++c)
                    image->origin16[c * image->planeBytes / 2 + y * (image->rowBytes / 2) + x] = quint16(color[size_t(c)]);
            }
        }
    }

    Paint paint;
    // Mutable because run() is const, and atomic so that the count stays right if tiles run on
    // several threads.
    mutable std::atomic<int> runs = 0;
};

/// Sets up what filters need from the program: profiles, options and threads.
class FilterRoom
{
public:
    // The colours are set up before the threads and, as members are destroyed in reverse order,
    // outlive them.
    explicit FilterRoom(int cpuThreads = 4) : m_tasks(cpuThreads) { buildOptionTables(); }

private:
    const ColorRoom m_colors;
    const TaskRoom m_tasks;
};

class TestReader : public CameraReader
{
public:
    explicit TestReader(bool isRaw) : CameraReader("picture"), m_isRaw(isRaw)
    {
        asShotRed = 2;
        asShotGreen = 1;
        asShotBlue = 1.5;
        if (isRaw) {
            m_profileName = "camera.icm";
            m_profileData = linearMatrixProfile("Camera", toXyz());
        }
    }
    bool learn(ExifList &) override { return false; }
    qint64 metadataPosition(QIODevice &) const override { return -1; }
    bool isRAW() const override { return m_isRaw; }
    int toneCurve() const override { return 10; }
    double exposureBias() const override { return -0.3; }
    BString defaultProfile() const override { return "srgb.icm"; }
    void getOWB(float &red, float &green, float &blue) const override
    {
        red = m_isRaw ? 1.8f : 1;
        green = 1;
        blue = m_isRaw ? 1.7f : 1;
    }

private:
    const bool m_isRaw;
};

/// A pipeline of a PaintedFilter and the tested filter, and a version whose main layer has the test's options.
class Bench
{
public:
    // The camera name decides the kind of reader: a name that starts with "Generic" isn't raw. The
    // bench takes over the filter, which must come from new, and deletes it at the end.
    Bench(PipeFilter *filter, const BString &camera, const Paint &paint, QSize size = {40, 30})
        : source(new PaintedFilter), reader(std::make_shared<TestReader>(!camera.startsWith("Generic")))
    {
        source->paint = paint;
        pipeline.addFilter(source, ImagePipeline::Back);
        pipeline.addFilter(filter, ImagePipeline::Back);
        pipeline.numberSteps();
        version = new TestVersion(settings(), camera);
        version->size = size;
        version->reader = reader;
    }
    ~Bench()
    {
        // The stack works with the filters, so it is released first and the Sweeper is flushed
        // before they are deleted.
        stack.clear();
        version.clear();
        Sweeper::instance()->flush();
        qDeleteAll(pipeline.filters);
    }

    std::shared_ptr<const ProcessingSettings> settings() const
    {
        return settingsWith([this](Settings &all) { all.mainLayer()->options = options; });
    }
    void showSettings()
    {
        // A later call changes the version under the same stack. mip and crops are read just when
        // the stack is made, so they must be set before the first call.
        if (stack) {
            version->change(settings(), 1);
            return;
        }
        version->set(settings());
        stack = new TileStack(pipeline, nullptr, version, mip, crops);
        version->setTileStack(4, stack.get()); // also used for statistics
    }
    Color colorAt(int x, int y)
    {
        // Options that are set after the first pixel was read need another showSettings() to take
        // effect.
        if (!stack)
            showSettings();
        const AssetPtr<StackTile> tile = stack->tileAtXY(x, y);
        AutoUser user;
        const int error = tile->waitBlock(user);
        // A positive error code becomes a negative red, which no 16-bit sample can have, so a
        // comparison fails and shows the code.
        if (error)
            return {-error, 0, 0};
        return ::colorAt(*tile->image(), x - tile->x, y - tile->y);
    }

    OptionList options{false};
    int mip = 0; ///< also the size of the source
    bool crops = true;
    ImagePipeline pipeline;
    PaintedFilter *const source;
    const std::shared_ptr<TestReader> reader;
    AssetPtr<TestVersion> version;
    AssetPtr<TileStack> stack;
};

inline Paint plain(const Color &color)
{
    return [color](int, int) { return color; };
}

inline constexpr char jpeg[] = "GenericJpeg", raw[] = "CanonCR2";
