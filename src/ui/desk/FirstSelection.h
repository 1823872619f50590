#pragma once

#include <optional>

class ThumbFilter;

/// Selects a photo when the browser has another container or filter, so that the viewer has a photo and keys have a
/// starting point. After the start of the program, this is the photo of the last run, as soon as the list has it.
/// Otherwise it is the first photo, once the list is complete. If the user clears the selection later, it stays empty.
class FirstSelection
{
public:
    void filterChanged();
    /// Call it when a folder was read completely: the photo that was selected before may not be the first one.
    void folderScanned() { m_due = FirstOfAll; }
    void follow(const ThumbFilter &browser);

private:
    enum { Nothing, First, FirstOfAll } m_due = First;
    std::optional<quint64> m_stepThen; ///< the user's last undo step when the first photo was selected automatically
};
