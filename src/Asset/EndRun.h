#pragma once

#include "tasks/assets/EndRun.h"
