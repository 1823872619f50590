#pragma once

/// How urgent work is, for TMRequestor::setBasePriority(): the highest goes first. Offsets of single tasks lie within 10000.
namespace Priority {

inline constexpr int GuiWaits = 1111111; ///< the GUI thread stands still until it is done
inline constexpr int UserWaits = 1000000; ///< the user has asked for it, and can't go on without
inline constexpr int HotPhoto = 200000; ///< what has to be loaded of the photo being edited
inline constexpr int ShownPhoto = 170000; ///< the picture in the viewer
inline constexpr int ThumbList = 150000; ///< what the browser shows
inline constexpr int Chore = 130000; ///< short work for a panel
inline constexpr int Writing = 120000; ///< imports, settings and sidecars
inline constexpr int OtherViews = 120000; ///< pictures beside the one in the viewer
inline constexpr int Previews = 110000; ///< pictures to be stored
inline constexpr int Opening = 100000; ///< photos after the one that is shown already
inline constexpr int Background = 90000; ///< what nobody looks at
inline constexpr int Unwanted = -268435456; ///< floor of a tile's wait list: below 0 it is given up

}
