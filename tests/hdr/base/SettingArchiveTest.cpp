/*
 * Checks that SettingArchive writes and reads a struct through its table of contracts, where each
 * entry joins a key with a member. Values are saved by one archive object and loaded by another;
 * then the stored settings are changed directly, to see what missing and malformed ones become.
 */
#include "base/SettingArchive.h"
#include "support/TestMain.h"

#include <QTemporaryDir>

namespace {

struct Choices
{
    QString curve = "Auto Select";
    double interval = 1;
    int colour = 65280;
    bool crop = false;

    // A member without a stored value keeps its initialiser from above when the struct is loaded.
    static constexpr DataContract<Choices> contracts[] = {
        {"CurveProfile", &Choices::curve},
        {"EVInterval", &Choices::interval},
        {"BrushInColor", &Choices::colour},
        {"IsAutoCrop", &Choices::crop},
    };
};

}

class SettingArchiveTest : public QObject
{
    Q_OBJECT
private slots:
    void choicesLastAndOthersHaveTheirDefaults()
    {
        QTemporaryDir folder;
        // Has to come before the first archive, because QSettings applies a path only to objects
        // created later.
        QSettings::setPath(QSettings::NativeFormat, QSettings::UserScope, folder.path());
        const Choices fresh = SettingArchive("MergeOpt").load<Choices>();
        QCOMPARE(fresh.curve, "Auto Select");
        QCOMPARE(fresh.colour, 65280);
        SettingArchive("MergeOpt").save(Choices{"Nikon", 4 / 3.0, -16711936, true});
        const Choices stored = SettingArchive("MergeOpt").load<Choices>();
        QCOMPARE(stored.curve, "Nikon");
        // The interval is stored with six significant digits, so 4 / 3.0 comes back as 1.33333.
        QCOMPARE(stored.interval, 1.33333);
        QCOMPARE(stored.colour, -16711936);
        QVERIFY(stored.crop);
        QVERIFY(!SettingArchive("BatchOpt").load<Choices>().crop);

        QSettings settings("Tamex", "Glintmark HDR");
        settings.setValue("MergeOpt/IsAutoCrop", "true"); // edited by hand
        settings.setValue("MergeOpt/EVInterval", "abc");
        settings.remove("MergeOpt/CurveProfile");
        const Choices odd = SettingArchive("MergeOpt").load<Choices>();
        // The text "true" isn't accepted as a set flag, and "abc" becomes 0 instead of the default
        // 1. Only the removed key falls back to its default.
        QVERIFY(!odd.crop);
        QCOMPARE(odd.interval, 0.0);
        QCOMPARE(odd.curve, "Auto Select");
    }
};
GLINTMARK_TEST(SettingArchiveTest)
#include "SettingArchiveTest.moc"
