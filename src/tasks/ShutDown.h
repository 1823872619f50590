#pragma once

#include <memory>

class ResourceManager;

/// Ends all tasks and then destroys what this room has made, in the order in which nothing is missed. Called on the GUI
/// thread, once pending settings are written and before the application object goes.
void shutDownTasks(std::unique_ptr<ResourceManager> resources);
