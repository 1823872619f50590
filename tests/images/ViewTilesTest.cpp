#include "Pipe/TestVersion.h"
#include "core/values/BError.h"
#include "images/view/ViewFrame.h"
#include "options/Tables.h"
#include "support/TestMain.h"
#include "tasks/TaskRoom.h"

#include <QPainter>

namespace {

/// A picture of 300 x 200 pixels whose colours encode the position.
class PlaceFilter : public PipeFilter
{
public:
    QString name() const override { return "Place"; }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    bool isPixelSource(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    QSize size(const ProcessingSettings &, const PipeSettings &, const QSize &) const override { return {300, 200}; }
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override
    {
        if (fails)
            throw BError("No picture", BError::ReadFailed);
        const auto image = tile.imageOfFormat(3, 2, 4);
        image->clear(0, 0, 40000);
        for (int y = 0; y < image->height; ++y) {
            auto *const row = reinterpret_cast<quint16 *>(image->scanlines[y]);
            for (int x = 0; x < image->width; ++x) {
                row[x] = red(tile.x + x);
                row[x + image->planeBytes / 2] = green(tile.y + y);
            }
        }
    }
    static quint16 red(double x) { return quint16(x * 200); }
    static quint16 green(double y) { return quint16(y * 300); }

    std::atomic<bool> fails{false};
};

}

class ViewTilesTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        buildOptionTables();
        TileSize::s_width = TileSize::s_height = 64;
        m_room = std::make_unique<TaskRoom>();
        m_pipe.addFilter(&m_filter, ImagePipeline::Back);
        m_pipe.numberSteps();
        m_version = new TestVersion(settings());
        m_stack = new TileStack(m_pipe, nullptr, m_version, 0, true);
        m_version->setTileStack(0, m_stack.get());
    }
    void cleanupTestCase()
    {
        m_stack = nullptr;
        m_version = nullptr;
        m_room.reset();
    }
    void showThePicture_data();
    void showThePicture();
    void areThoseThatAreSeen();
    void tellWhyThereIsNone();

private:
    static std::shared_ptr<const ProcessingSettings> settings()
    {
        return std::make_shared<const ProcessingSettings>(true);
    }
    int wait(const AssetPtr<ViewFrame> &frame)
    {
        AutoUser user;
        return frame->waitBlock(user);
    }

    PlaceFilter m_filter;
    ImagePipeline m_pipe;
    std::unique_ptr<TaskRoom> m_room;
    AssetPtr<TestVersion> m_version;
    AssetPtr<TileStack> m_stack;
};

void ViewTilesTest::showThePicture_data()
{
    QTest::addColumn<int>("orientation");
    QTest::addColumn<double>("zoom");
    for (int orientation = 0; orientation < 4; ++orientation)
        for (const double zoom : {0.6, 1.0, 2.0})
            QTest::addRow("%d turns, %g", orientation, zoom) << orientation << zoom;
}

void ViewTilesTest::showThePicture()
{
    QFETCH(int, orientation);
    QFETCH(double, zoom);
    const QSize size(int(300 * zoom), int(200 * zoom));
    QImage wanted(size, QImage::Format_RGB32);
    for (int y = 0; y < size.height(); ++y) {
        for (int x = 0; x < size.width(); ++x) {
            // When enlarged, each pixel of the photo is a square
            const double fromX = zoom < 1 ? std::min(x / zoom, 299.0) : int(x / zoom), fromY = zoom < 1 ? std::min(y / zoom, 199.0) : int(y / zoom);
            wanted.setPixel(x, y, qRgb(PlaceFilter::red(fromX) >> 8, PlaceFilter::green(fromY) >> 8, 40000 >> 8));
        }
    }
    wanted = wanted.transformed(QTransform().rotate(-90 * orientation));

    const auto list = std::make_shared<ViewTileList>(ViewFrameSpec{0, 0, orientation, zoom}, m_stack, size);
    QCOMPARE(list->outputSize(), wanted.size());
    const AssetPtr<ViewFrame> frame(new ViewFrame(list, wanted.rect().adjusted(-500, -500, 500, 500)));
    QCOMPARE(wait(frame), 0);
    QImage shown(wanted.size(), QImage::Format_RGB32);
    QPainter painter(&shown);
    for (const AssetPtr<ViewTile> &tile : frame->tiles())
        painter.drawPixmap(tile->position(), tile->pixmap());
    painter.end();
    const int mixed = zoom < 1; // reduced pixels may be rounded differently
    for (int y = 0; y < shown.height(); ++y) {
        for (int x = 0; x < shown.width(); ++x) {
            const QRgb a = shown.pixel(x, y), b = wanted.pixel(x, y);
            if (std::abs(qRed(a) - qRed(b)) > mixed || std::abs(qGreen(a) - qGreen(b)) > mixed || qBlue(a) != qBlue(b))
                QFAIL(qPrintable(QStringLiteral("%1, %2: %3 instead of %4").arg(x).arg(y).arg(a, 0, 16).arg(b, 0, 16)));
        }
    }
}

void ViewTilesTest::areThoseThatAreSeen()
{
    const auto list = std::make_shared<ViewTileList>(ViewFrameSpec{0, 0, 0, 2}, m_stack, QSize(600, 400));
    const auto frame = [&](const QRect &part) { return AssetPtr<ViewFrame>(new ViewFrame(list, part)); };
    const auto places = [&](const QRect &part) {
        const AssetPtr<ViewFrame> seen = frame(part);
        QStringList places;
        for (const AssetPtr<ViewTile> &tile : seen->tiles())
            places += QString("%1 %2").arg(tile->position().x()).arg(tile->position().y());
        return places.join(", ");
    };
    QCOMPARE(places({300, 10, 100, 100}), "256 0");
    QCOMPARE(places({10, 300, 400, 90}), "0 256, 256 256");
    QCOMPARE(places({250, 250, 10, 10}), "0 0, 256 0, 0 256, 256 256");
    QCOMPARE(places({-100, 390, 2000, 100}), "0 256, 256 256, 512 256");
    QCOMPARE(places({700, 10, 100, 100}), "");
    QVERIFY(frame({300, 10, 100, 100})->isCompatibleWith({260, 0, 9, 9}) && !frame({300, 10, 100, 100})->isCompatibleWith({10, 300, 9, 9}));
}

void ViewTilesTest::tellWhyThereIsNone()
{
    const ViewFrameSpec spec;
    const QRect all(0, 0, 300, 200);
    const auto list = std::make_shared<ViewTileList>(spec, m_stack, all.size());
    QCOMPARE(wait(AssetPtr<ViewFrame>(new ViewFrame(list, all))), 0);
    QCOMPARE(ViewFrame::cost(all, *list), 0.0);
    m_version->change(settings(), 0);
    QCOMPARE(wait(AssetPtr<ViewFrame>(new ViewFrame(list, all))), int(TaskError::Outdated));

    m_filter.fails = true;
    const auto changed = std::make_shared<ViewTileList>(spec, m_stack, all.size());
    QCOMPARE(ViewFrame::cost(QRect(0, 0, 62, 62), *changed), 1.5);
    const AssetPtr<ViewFrame> frame(new ViewFrame(changed, all));
    QVERIFY(wait(frame) > 0);
    QVERIFY(!frame->valid());
    // A frame ends with the first tile that fails. If a caller requests the picture again before the
    // other tiles have ended, it gets the same error.
    const auto atWork = [](const auto &tiles) { return std::ranges::any_of(tiles, [](const auto &tile) { return tile->isQueued(); }); };
    QTRY_VERIFY(!atWork(frame->tiles()) && !atWork(m_stack->tilesIn(all)));
    m_filter.fails = false;
    QCOMPARE(wait(frame), 0);

    QCOMPARE(wait(AssetPtr<ViewFrame>(new ViewFrame(std::make_shared<ViewTileList>(spec, nullptr, all.size()), all))), int(ViewFrame::NoSource));
}

GLINTMARK_TEST(ViewTilesTest)
#include "ViewTilesTest.moc"
