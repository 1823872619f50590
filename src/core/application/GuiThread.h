#pragma once

#include <functional>

class QObject;

/// Whether this is the thread of the windows.
bool isGuiThread();

/// Has the GUI thread run a call soon, in the order of asking. Any thread may ask. If `object`, which belongs to the GUI thread,
/// has gone by then, or the program ends first, the call is dropped. For news of catalogs and assets see AssetHub.
void onGuiThread(QObject *object, std::function<void()> call);
