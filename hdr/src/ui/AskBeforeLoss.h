#pragma once

#include <functional>

class QWidget;

/// Asks whether what the user has done may be lost. Calls if so, unless the parent has gone.
void askBeforeLoss(QWidget *parent, std::function<void()> goOn);
