#pragma once

#include "catalog/tables/BrowseTable.h"
#include "catalog/tables/ContainerInfoTable.h"
#include "catalog/tables/ContainerTable.h"
#include "catalog/tables/ExifTable.h"
#include "catalog/tables/IDTable.h"
#include "catalog/tables/ImportMasterTable.h"
#include "catalog/tables/ImportPreviewTable.h"
#include "catalog/tables/InfoTable.h"
#include "catalog/tables/MasterFileTable.h"
#include "catalog/tables/MasterTable.h"
#include "catalog/tables/MetaDataTable.h"
#include "catalog/tables/PathTable.h"
#include "catalog/tables/RootTable.h"
#include "catalog/tables/SettingsTable.h"
#include "catalog/tables/ThumbTable.h"
#include "catalog/tables/VersionTable.h"
#include "catalog/tables/XmpExportTable.h"

#include <QList>

/// One object of every table class, for all catalogs and the root database.
class CatalogTables
{
public:
    static CatalogTables &instance();

    IDTable idTable;
    SettingsTable settingsTable;
    MasterFileTable masterFileTable;
    MasterTable masterTable;
    ThumbTable thumbTable;
    ExifTable exifTable;
    VersionTable versionTable;
    PathTable pathTable;
    RootTable rootTable;
    ContainerTable containerTable;
    ContainerInfoTable containerInfoTable;
    BrowseTable browseTable;
    MetaDataTable metaDataTable;
    InfoTable infoTable;
    ImportJobTable importJobTable;
    ImportMasterTable importMasterTable;
    ImportPreviewTable importPreviewTable;
    XmpExportTable xmpExportTable{"XmpExport"};   ///< standard sidecars
    XmpExportTable bXmpExportTable{"BXmpExport"}; ///< the program's own

    /// In the order in which tables are made and upgraded. Those of later rooms come last.
    QList<AssetDB *> tables();
    /// By its name; null when there is none.
    AssetDB *find(const char *name);

    /// A table class of a later room puts one such object beside itself:
    ///
    ///     static const CatalogTables::Addition historyTableAddition(HistoryTable::instance());
    struct Addition
    {
        explicit Addition(AssetDB *table);
    };

private:
    CatalogTables() = default;
};
