#pragma once

class StackTileAllocator;

/// Places taken from the budget of pipeline tiles, which share the image pool with large buffers. Given back at the end.
class StripBudget
{
public:
    explicit StripBudget(int places);
    ~StripBudget();
    StripBudget(const StripBudget &) = delete;
    StripBudget &operator=(const StripBudget &) = delete;

private:
    StackTileAllocator *m_tiles; // null where there is no pipeline
    const int m_places;
};
