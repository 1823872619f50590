/*
 * Saves a noise profile and checks the bytes, the name it gets from the path, and when saving
 * reports failure.
 */
#include "support/TestMain.h"

#include "cameras/readers/CameraFacts.h"
#include "spare/raw/NoiseProfileFile.h"

#include <QFile>
#include <QTemporaryDir>

class NoiseProfileFileTest : public QObject
{
    Q_OBJECT

private slots:
    void endsBeforeAMissingLevel()
    {
        const QTemporaryDir folder;
        const QString path = folder.filePath("night.iso.bzp");
        NNProfile_tag profile;
        profile.data = {"ab", "c", "", "d", "e"};
        QVERIFY(!saveNoiseReductionProfiles(path, profile));
        QCOMPARE(profile.name, "night.iso");
        QFile file(path);
        QVERIFY(file.open(QIODevice::ReadOnly));
        // The file ends with 63, the "c" of the second level: "d" and "e" are dropped because they
        // come after the empty one.
        QCOMPARE(file.readAll().toHex(' '), "01 32 18 31 00 00 00 00 02 61 62 01 00 00 00 01 63");

        // Now the profile is complete, so the existing file is the remaining reason for a failure.
        profile.data[2] = "x";
        QVERIFY(!saveNoiseReductionProfiles(path, profile)); // replacing the file isn't allowed
        QVERIFY(saveNoiseReductionProfiles(folder.filePath("other.bzp"), profile));
    }
};

GLINTMARK_TEST(NoiseProfileFileTest)
#include "NoiseProfileFileTest.moc"
