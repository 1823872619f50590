#pragma once

#include <memory>

class ResourceManager;

// The shutdown of src/tasks. Call these functions on the GUI thread and in this order, after pending settings are
// written and the resource manager is deleted, which ends all tasks.

/// Releases all assets, and destroys the objects that hold them. Catalogs can be closed afterwards.
void dropAssets();
/// Deletes the remaining singletons. Call it before the application object is deleted.
void destroyTaskRoom();

/// Ends all tasks and calls both functions above. For tests and benchmarks, which have nothing else to shut down.
void shutDownTasks(std::unique_ptr<ResourceManager> resources);
