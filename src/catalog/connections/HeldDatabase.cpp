#include "catalog/connections/HeldDatabase.h"

#include <algorithm>
#include <vector>

// A thread rarely holds more than three databases, so a vector is faster than a map.
static thread_local std::vector<HeldDatabase> s_held;

HeldDatabase *HeldDatabase::find(const DbConnection *connection)
{
    for (HeldDatabase &held : s_held)
        if (held.connection == connection)
            return &held;
    return nullptr;
}

HeldDatabase *HeldDatabase::add(const DbConnection *connection, Database *database)
{
    s_held.push_back({connection, database, 0});
    return &s_held.back();
}

void HeldDatabase::remove(const DbConnection *connection)
{
    s_held.erase(std::find_if(s_held.begin(), s_held.end(),
                              [=](const HeldDatabase &held) { return held.connection == connection; }));
}
