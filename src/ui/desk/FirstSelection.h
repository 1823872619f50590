#pragma once

#include <optional>

class ThumbFilter;

/// Selects a photo when the browser shows another container or other photos of it, so that there is something to see and to go on from:
/// after a start the one of the last run, as soon as the list has it; else the first, once the list is complete. Who clears the
/// selection afterwards means it.
class FirstSelection
{
public:
    void filterChanged();
    /// What had been read when a photo was selected needn't have held the list's first.
    void folderScanned() { m_due = FirstOfAll; }
    void follow(const ThumbFilter &browser);

private:
    enum { Nothing, First, FirstOfAll } m_due = First;
    std::optional<quint64> m_stepThen; ///< the user's last one when the first photo was selected for him
};
