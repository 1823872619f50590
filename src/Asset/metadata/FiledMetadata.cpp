#include "Asset/metadata/FiledMetadata.h"

#include "catalog/tables/OptionBrowseRows.h"
#include "metadata/ExifList.h"
#include "options/list/OptionList.h"
#include "options/texts/BModulator.h"
#include "options/transfer/BrowseEntry.h"

static BrowseTableItem rowFor(const DbID &version)
{
    BrowseTableItem row;
    row.childID = version;
    return row;
}

void FiledMetadata::ofFile(const ExifList &exif, const QList<DbID> &versions, Nodes &nodes)
{
    enum Form { Text, Integer, Rational };
    struct Field
    {
        const char *name;
        Form form;
    };
    static constexpr Field fields[] = {
        {"TIFFTAG_LENS", Text},            {"TIFFTAG_FLASHMODE", Text},       {"TIFFTAG_FLASH", Integer},
        {"TIFFTAG_ISO", Integer},          {"TIFFTAG_EXPOSUREBIAS", Integer}, {"TIFFTAG_EXPOSEURETIME", Rational},
        {"TIFFTAG_WBMODE", Integer},       {"TIFFTAG_METERINGMODE", Integer}, {"TIFFTAG_LIGHT", Integer},
        {"TIFFTAG_FOCALLENGTH", Rational}, {"TIFFTAG_FNUMBER", Rational},     {"TIFFTAG_BITSPERSAMPLE", Integer},
        {"EL_FILETYPE", Text},
    };
    QList<BrowseTableItem> rows;
    for (const DbID &version : versions)
        rows += rowFor(version);
    const BString exifGroup = "Root of All Meta;EXIF;";
    for (const Field &field : fields) {
        const int id = exif.idFromName(QLatin1String(field.name), 0);
        if (field.form == Text)
            appendMetaString(exif, id, nodes, rows, exifGroup, {});
        else if (field.form == Integer)
            appendMetaInteger(exif, id, nodes, rows, exifGroup);
        else
            appendMetaRational(exif, id, nodes, rows, exifGroup);
    }
    QString make = exif.getString(QStringLiteral("TIFFTAG_MAKE")).simplified();
    if (make.isEmpty())
        make = QStringLiteral("Unknown");
    const BString makes = exifGroup + BModulator().getName(exif.idFromName(QStringLiteral("TIFFTAG_MAKE"), 0)) + u';';
    appendMetaString(exif, exif.idFromName(QStringLiteral("TIFFTAG_MODEL"), 0), nodes, rows, makes, make);
}

void FiledMetadata::ofVersion(const OptionList &options, const DbID &version, Nodes &nodes)
{
    QList<BrowseTableItem> rows{rowFor(version)};
    using namespace Options;
    appendMetaDate(options, Date.id, nodes, rows, {});
    for (const Option<QString> &text : {City, State, Country, IntellectualGenre, Scene, Location, TransmissionReference, Source, rights})
        appendMetaString(options, text.id, nodes, rows, {}, {});

    const QString keywords = getMetaName(options, keywordlist.id, 0) + u';';
    for (const QString &part : options.get(keywordlist).split(u',', Qt::SkipEmptyParts)) {
        const QStringList levels = part.simplified().split(u';', Qt::SkipEmptyParts);
        if (!levels.join(QString()).trimmed().isEmpty())
            MetaVersionList::recursiveMetaInsert(keywords + levels.join(u';'), QStringLiteral("KW"), nodes, rows);
    }
    for (const auto &[option, type] : {std::pair(rating, "RATING"), std::pair(label, "LABEL"), std::pair(tag, "TAG")}) {
        const QString value = QString::number(options.get(option));
        MetaVersionList::recursiveMetaInsert(getMetaName(options, option.id, 0) + u';' + value, QLatin1String(type), nodes, rows);
    }
}
