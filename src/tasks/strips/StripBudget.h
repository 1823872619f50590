#pragma once

class StackTileAllocator;

/// Reserves places in the budget of pipeline tiles until it is destroyed, as large buffers use the same image pool.
class StripBudget
{
public:
    explicit StripBudget(int places);
    ~StripBudget();
    StripBudget(const StripBudget &) = delete;
    StripBudget &operator=(const StripBudget &) = delete;

private:
    StackTileAllocator *m_tiles; // null if no places are reserved, or if there is no pipeline
    const int m_places;
};
