#include "catalog/tables/CatalogTables.h"

static QList<AssetDB *> &addedTables()
{
    static QList<AssetDB *> tables;
    return tables;
}

CatalogTables::Addition::Addition(AssetDB *table)
{
    addedTables().append(table);
}

CatalogTables &CatalogTables::instance()
{
    static CatalogTables tables;
    return tables;
}

QList<AssetDB *> CatalogTables::tables()
{
    return QList<AssetDB *>{&idTable, &settingsTable, &masterFileTable, &masterTable, &thumbTable, &exifTable, &versionTable,
                            &pathTable, &rootTable, &containerTable, &containerInfoTable, &metaDataTable, &browseTable, &infoTable,
                            &importJobTable, &importMasterTable, &importPreviewTable, &xmpExportTable, &bXmpExportTable}
        + addedTables();
}

AssetDB *CatalogTables::find(const char *name)
{
    for (AssetDB *table : tables())
        if (table->tableName() == QLatin1String(name))
            return table;
    return nullptr;
}
