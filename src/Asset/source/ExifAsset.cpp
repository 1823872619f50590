#include "Asset/source/ExifAsset.h"

#include "Asset/EndRun.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/CameraReaderAsset.h"
#include "catalog/tables/CatalogTables.h"
#include "metadata/ExifList.h"
#include "options/texts/BModulator.h"

ExifAsset::ExifAsset(ImageMasterAsset *master) : IoAsset(BaseAssetPtr(master), s_allocator) {}

AssetPtr<ImageMasterAsset> ExifAsset::imageMaster() const { return AssetPtr<ImageMasterAsset>(parentAsset()); }

std::shared_ptr<const ExifList> ExifAsset::exifList() const
{
    std::lock_guard lock(m_lock);
    return m_list;
}

void ExifAsset::setExifList(std::shared_ptr<const ExifList> list)
{
    std::lock_guard lock(m_lock);
    m_list.swap(list);
}

TMReturnStatus ExifAsset::run()
{
    AutoUser user;
    const AssetPtr<CameraReaderAsset> reader = imageMaster()->cameraReaderAsset();
    reader->need(user);
    if (!valid())
        setExifList(reader->exifList());
    touch();
    return endRun(this);
}

bool ExifAsset::runInline()
{
    std::shared_ptr<const ExifList> list = imageMaster()->cameraReaderAsset()->exifList();
    if (!list)
        return false;
    setExifList(std::move(list));
    return true;
}

bool ExifAsset::appendEXIF(QHash<QString, MetaVersionList> &nodes)
{
    const std::shared_ptr<const ExifList> list = exifList();
    const AssetPtr<ImageMasterAsset> master = imageMaster();
    MetaTableItem root;
    if (!list || !CatalogTables::instance().metaDataTable.getMetaRoot(root, master->path().db))
        return false;
    QList<BrowseTableItem> rows;
    for (const DbID &version : master->versions()) {
        BrowseTableItem row;
        row.childID = version;
        rows += row;
    }

    enum Form { Text, Integer, Rational };
    struct BrowsedField
    {
        const char *name;
        Form form;
    };
    static constexpr BrowsedField fields[] = {
        {"TIFFTAG_LENS", Text},           {"TIFFTAG_FLASHMODE", Text},      {"TIFFTAG_FLASH", Integer},
        {"TIFFTAG_ISO", Integer},         {"TIFFTAG_EXPOSUREBIAS", Integer}, {"TIFFTAG_EXPOSEURETIME", Rational},
        {"TIFFTAG_WBMODE", Integer},      {"TIFFTAG_METERINGMODE", Integer}, {"TIFFTAG_LIGHT", Integer},
        {"TIFFTAG_FOCALLENGTH", Rational}, {"TIFFTAG_FNUMBER", Rational},    {"TIFFTAG_BITSPERSAMPLE", Integer},
        {"EL_FILETYPE", Text},
    };
    const BString prefix = root.path + QLatin1String(";EXIF;");
    for (const BrowsedField &field : fields) {
        const int id = list->idFromName(QLatin1String(field.name), 0);
        const bool filed = field.form == Text ? list->appendMetaString(id, 0, nodes, rows, prefix, {})
            : field.form == Integer           ? list->appendMetaInteger(id, 0, nodes, rows, prefix)
                                              : list->appendMetaRational(id, 0, nodes, rows, prefix);
        if (!filed)
            return false;
    }
    QString make = list->getString(QStringLiteral("TIFFTAG_MAKE")).simplified();
    if (make.isEmpty())
        make = QStringLiteral("Unknown");
    const BModulator modulator;
    return list->appendMetaString(list->idFromName(QStringLiteral("TIFFTAG_MODEL"), 0), 0, nodes, rows,
                                  prefix + modulator.getName(list->idFromName(QStringLiteral("TIFFTAG_MAKE"), 0)) + u';', make);
}
