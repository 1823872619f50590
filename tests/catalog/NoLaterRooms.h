#pragma once

#include "catalog/LaterRooms.h"

/// Stands for later rooms in a test of the catalog's; override what it is about.
class NoLaterRooms : public LaterRooms
{
public:
    NoLaterRooms() { set(this); }
    ~NoLaterRooms() override { set(nullptr); }

    BaseAssetPtr makeImport(const QUuid &) override { return {}; }
    void cancelImport(const BaseAssetPtr &) override {}
    BaseAssetPtr makeSidecarWriter(const DbID &, bool) override { return {}; }
    void metadataAdded(const BString &, DbIndex) override {}
    bool reduceCache(const DbSpec &) override { return false; }
};
