#pragma once

#include <functional>

class QWidget;

/// Asks whether the user's changes may be lost, and calls `goOn` if so, unless the parent was deleted meanwhile.
void askBeforeLoss(QWidget *parent, std::function<void()> goOn);
