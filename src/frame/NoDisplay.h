#pragma once

#include <QtGlobal>

/// Without a display Qt aborts, and advises to install the program anew. From this call on the program says instead what
/// it needs, and ends. Gives the message handler to put back once the application object stands.
QtMessageHandler endIfNoDisplay(const char *program);
