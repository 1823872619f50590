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
    static constexpr ExifTagField fields[] = {
        ExifFields::lens, ExifFields::flashMode, ExifFields::flash, ExifFields::iso, ExifFields::exposureBias, ExifFields::exposureTime,
        ExifFields::wbMode, ExifFields::meteringMode, ExifFields::light, ExifFields::focalLength, ExifFields::fNumber,
        ExifFields::bitsPerSample, ExifFields::fileType,
    };
    QList<BrowseTableItem> rows;
    for (const DbID &version : versions)
        rows += rowFor(version);
    const BString exifGroup = "Root of All Meta;EXIF;";
    for (const ExifTagField &field : fields)
        std::visit([&]<class T>(const ExifField<T> &key) {
            if constexpr (std::same_as<T, QString>)
                appendMetaString(exif, key.id, nodes, rows, exifGroup, {});
            else if constexpr (std::same_as<T, int>)
                appendMetaInteger(exif, key.id, nodes, rows, exifGroup);
            else
                appendMetaRational(exif, key.id, nodes, rows, exifGroup);
        }, field);
    QString make = exif.get(ExifFields::make).simplified();
    if (make.isEmpty())
        make = QStringLiteral("Unknown");
    const BString makes = exifGroup + BModulator().getName(ExifFields::make.id) + u';';
    appendMetaString(exif, ExifFields::model.id, nodes, rows, makes, make);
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
