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

/// One object of each table class, for all catalogs and the root database.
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

    /// Returns all tables in the order in which they are created and upgraded. Those of later rooms are last.
    QList<AssetDB *> tables();
    /// Null if there is no table with this name.
    AssetDB *find(const char *name);

    /// Adds a table class of a later room. Define one object beside the class:
    ///
    ///     static const CatalogTables::Addition historyTableAddition(HistoryTable::instance());
    struct Addition
    {
        explicit Addition(AssetDB *table);
    };

private:
    CatalogTables() = default;
};
