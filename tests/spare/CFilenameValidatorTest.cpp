/*
 * Fills a folder with three files and checks how the validator judges typed names, given without
 * their suffix, and how fixup mends them. Names that are taken get the next free number.
 */
#include "spare/widgets/CFilenameValidator.h"
#include "support/TestMain.h"

#include <QFile>
#include <QTemporaryDir>

class CFilenameValidatorTest : public QObject
{
    Q_OBJECT

private slots:
    void namesOfFilesAreFree()
    {
        const QTemporaryDir room;
        const QString folder = room.path();
        for (const char *const name : {"PORTRAIT.XMP", "Portrait 2.xmp", "a_b.xmp"})
            QVERIFY(QFile(folder + '/' + name).open(QIODevice::WriteOnly));
        const CFilenameValidator validator(nullptr, folder, "xmp");
        // "Portrait" collides with PORTRAIT.XMP although the case differs, and as 2 is taken too,
        // it becomes "Portrait 3". "a/b" first turns into "a_b", which exists, and so into "a_b
        // 2". A leading dot is refused but not mended.
        const struct
        {
            QString typed;
            QValidator::State state;
            QString mended;
        } names[] = {{"Portrait", QValidator::Intermediate, "Portrait 3"}, {"a/b", QValidator::Invalid, "a_b 2"}, {".hidden", QValidator::Invalid, ".hidden"},
                     {"", QValidator::Intermediate, ""}, {"Soft.Skin", QValidator::Acceptable, "Soft.Skin"}};
        for (const auto &name : names) {
            QString text = name.typed;
            int position = 0;
            QCOMPARE(validator.validate(text, position), name.state);
            validator.fixup(text);
            QCOMPARE(text, name.mended);
        }
    }
};
GLINTMARK_TEST(CFilenameValidatorTest)
#include "CFilenameValidatorTest.moc"
