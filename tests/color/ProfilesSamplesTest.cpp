/*
 * Converts one colour with each sample profile to the linear profile, and compares the first pixel
 * with the values expected for that colour space. Without a samples folder the test is skipped
 * before the room is made. The room must exist before ICCManager is used.
 */
#include "ColorRoom.h"

/// Profiles by other makers, as used in pictures and for monitors.
class ProfilesSamplesTest : public QObject
{
    Q_OBJECT

private slots:
    void convertsTheSameAsOurOwnProfiles()
    {
        const QString samples = TestSupport::samplesFolder();
        if (samples.isEmpty())
            QSKIP("no samples");
        const ColorRoom room;
        struct Case { const char *file; Color color; Color inLinear; };
        // In the last profile red and green have changed places, so full green must give the same
        // linear values as full red in srgb.icc.
        static constexpr Case cases[] = {
            {"srgb.icc", {65535, 0, 0}, {34686, 6441, 1105}},
            {"adobe-rgb-compatible.icc", {32768, 32768, 32768}, {14272, 14272, 14272}},
            {"prophoto-rgb.icc", {32768, 0, 0}, {18820, 0, 0}},
            {"display-p3-v4.icc", {0, 65535, 0}, {14017, 58057, 3327}},
            {"monitor-swapped-red-green.icc", {0, 65535, 0}, {34686, 6441, 1105}},
        };
        for (const Case &test : cases) {
            const BString path = samples + u'/' + QLatin1String(test.file);
            QVERIFY(ICCManager::validInputProfile(path));
            const BString names[] = {path, ICCManager::linearProfile};
            const auto image = pictureOf(test.color);
            QVERIFY(ICCManager::instance()->getTransform(2, names, true, ICCTransform::PlanarWords)->Apply(image.get()));
            QVERIFY2(isNear(colorAt(*image, 0, 0), test.inLinear, 300), test.file);
        }
    }
};

GLINTMARK_TEST(ProfilesSamplesTest)
#include "ProfilesSamplesTest.moc"
