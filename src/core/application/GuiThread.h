#pragma once

#include <functional>

class QObject;

/// True if called on the GUI thread.
bool isGuiThread();

/// True if a text field has the focus, so that the user may be typing. GUI thread only.
bool hasTextFocus();

/// Runs `call` on the GUI thread as soon as possible, in the order of the requests. Thread-safe. The call is dropped if
/// `object`, which belongs to the GUI thread, is deleted before, or if the program ends first. For notifications of
/// catalogs and assets, see AssetHub.
void onGuiThread(QObject *object, std::function<void()> call);
