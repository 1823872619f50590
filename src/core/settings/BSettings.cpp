#include "core/settings/BSettings.h"
