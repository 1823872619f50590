#include "PhotoCatalog.h"

#include "Asset/version/LoadedMetadata.h"
#include "catalog/tables/MetaVersionList.h"
#include "metadata/fields/IptcDataDisplay.h"

/// The nodes of the metadata tree that show a version.
class VersionMetadataTest : public QObject
{
    Q_OBJECT

private slots:
    void everyLevelShowsTheVersion();
    void theUserReadsThemWithoutThePhoto();
};

void VersionMetadataTest::everyLevelShowsTheVersion()
{
    PhotoCatalog photos;
    photos.addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = photos.addVersion(photos.master("a.jpg"));
    Settings change(true);
    OptionList &options = *change.mainLayer()->options;
    options.setString("keywordlist", 0, "Animals;Dogs, ,;;,Travel");
    options.setString("Date", 0, "2010-05-04T12:34:56");
    options.setString("City", 0, ";Paris");
    options.setString("rights", 0, "x-default|Free to use");
    options.setInt("rating", 0, 3);
    version->settingsAsset()->changeSettings(&change);

    QHash<QString, MetaVersionList> nodes;
    QVERIFY(version->appendMetadata(nodes));
    QStringList found;
    for (const auto &[path, node] : std::as_const(nodes).asKeyValueRange()) {
        for (const BrowseTableItem &row : node.versions) {
            QCOMPARE(row.childID, version->dbId());
            found += path.mid(int(qstrlen("Root of All Meta;"))) + " = " + row.value + (row.implied ? " (implied)" : "");
        }
    }
    found.sort();
    const QStringList expected{
        "Color Label = 0", "EXIF = Date/Time (implied)", "EXIF;Date/Time = 2010 (implied)", "EXIF;Date/Time;2010 = 05 (implied)",
        "EXIF;Date/Time;2010;05 = 04 (implied)", "EXIF;Date/Time;2010;05;04 = 12", "IPTC = Image (implied)", "IPTC = Status (implied)",
        "IPTC;Image = City (implied)", "IPTC;Image;City = Paris", "IPTC;Status = rights (implied)", "IPTC;Status;rights = Free to use",
        "Keywords = Animals (implied)", "Keywords = Travel", "Keywords;Animals = Dogs", "Rating = 3", "Tag = 0"};
    QCOMPARE(found, expected);

    qsizetype count = 0;
    for (const char *const field : {"State", "Country", "IntellectualGenre", "Scene", "Location", "TransmissionReference", "Source"}) {
        Settings text(true);
        text.mainLayer()->options->setString(field, 0, "told");
        version->settingsAsset()->changeSettings(&text);
        nodes.clear();
        QVERIFY(version->appendMetadata(nodes));
        const auto isTold = [](const MetaVersionList &node) { return std::ranges::any_of(node.versions, [](const BrowseTableItem &row) { return row.value == "told"; }); };
        QVERIFY2(std::ranges::count_if(nodes, isTold) == ++count, field);
    }
}

/// The disk may be missing, and the file may never have been read.
void VersionMetadataTest::theUserReadsThemWithoutThePhoto()
{
    PhotoCatalog photos;
    for (const bool isThere : {true, false}) {
        const QString name = isThere ? "a.jpg" : "b.jpg", file = photos.addPhoto(name);
        const AssetPtr<VersionAsset> version = photos.addVersion(photos.master(name));
        Settings change(true);
        change.mainLayer()->options->setOption("City", "Paris");
        change.mainLayer()->options->set(Options::lens, QString("Lens")); // not the name of a known lens
        version->settingsAsset()->changeSettings(&change);
        QVERIFY(version->rename("Mine", true));
        QVERIFY(isThere || QFile::remove(file));
        const AssetPtr<LoadedMetadata> loaded(new LoadedMetadata(version->dbId()));
        QCOMPARE(PhotoCatalog::load(loaded), 0);
        QStringList shown;
        for (const char *const field : {"City", "lens", "filename", "TIFFTAG_FLASH", "TIFFTAG_METERINGMODE", "TIFFTAG_LIGHT", "TIFFTAG_IMAGEWIDTH"})
            shown += IptcDataDisplay::getDisplayValue(field, loaded->version());
        QCOMPARE(IptcDataDisplay::getDisplayValue("fullfilename", loaded->version()), file);
        QCOMPARE(shown.join('|'), isThere ? "Paris||Mine||||64" : "Paris||Mine||||");
    }
}

GLINTMARK_TEST(VersionMetadataTest)
#include "VersionMetadataTest.moc"
