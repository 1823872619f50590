#pragma once

#include <memory>

class ResourceManager;

// The end of this room's things, in the order in which nothing is missed. The start-up calls it on the GUI thread, once
// pending settings are written and the resource manager is gone, with which all tasks end.

/// Lets go of all assets. Afterwards nobody holds one, and catalogs can close.
void dropAssets();
/// Destroys the rest, before the application object goes.
void destroyTaskRoom();

/// For tests and benchmarks, which have no more to shut down: ends all tasks, and then calls both.
void shutDownTasks(std::unique_ptr<ResourceManager> resources);
