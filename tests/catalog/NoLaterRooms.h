#pragma once

#include "catalog/LaterRooms.h"

/// Replaces the later rooms in tests of src/catalog. Override the functions that a test needs.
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
