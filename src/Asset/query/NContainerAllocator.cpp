#include "Asset/query/NContainerAllocator.h"

#include "Asset/query/NContainerAsset.h"
#include "catalog/connections/BSqlQuery.h"
#include "tasks/allocators/MemoryManager.h"

#include <QCoreApplication>

Allocator *NContainerAllocator::s_allocator = nullptr;

static Allocator *createNContainerAllocator()
{
    return new NContainerAllocator(&NContainerAllocator::s_allocator, AnonAllocator::Unlimited, false, QStringLiteral("NContainer"));
}
static const AllocatorRegistration s_nContainerRegistration{createNContainerAllocator};

NContainerAllocator *NContainerAllocator::instance() { return dynamic_cast<NContainerAllocator *>(AssetFinder::named("NContainer")); }

Asset *NContainerAllocator::create(DbID container)
{
    auto *query = new NContainerAsset;
    query->moveToThread(QCoreApplication::instance()->thread());
    query->setDbId(container);
    query->initialize(container);
    return registerAssetNamed(query);
}

DbID NContainerAllocator::containerOf(const HID &entry)
{
    BSqlQuery query(entry.db, false);
    const bool found = query.exec(QStringLiteral("SELECT id FROM Container WHERE hid = ?"), {entry.hid}) && query.next();
    return {entry.db, found ? query.number(0) : 0};
}
