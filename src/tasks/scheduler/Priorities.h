#pragma once

/// Base priorities of requestors, for TMRequestor::setBasePriority(). The task with the highest priority runs first.
/// Offsets of single tasks are between -10000 and 10000.
namespace Priority {

inline constexpr int GuiWaits = 1111111; ///< the GUI thread is blocked until the work is done
inline constexpr int UserWaits = 1000000; ///< the user has requested the work and can't continue without it
inline constexpr int HotPhoto = 200000; ///< data to be loaded for the photo being edited
inline constexpr int ShownPhoto = 170000; ///< the picture in the viewer
inline constexpr int ThumbList = 150000; ///< the list of photos in the browser, and their thumbnails
inline constexpr int Chore = 130000; ///< short work for a panel
inline constexpr int Writing = 120000; ///< imports, settings and sidecars
inline constexpr int OtherViews = 120000; ///< pictures that are shown elsewhere than in the viewer
inline constexpr int Previews = 110000; ///< pictures to be stored
inline constexpr int Opening = 100000; ///< photos that the user will probably look at next
inline constexpr int Background = 90000; ///< work whose result isn't visible
inline constexpr int Unwanted = -268435456; ///< floor of a tile's wait list: below 0, the tile is cancelled

}
