#pragma once

#include <QString>

#include <functional>
#include <memory>

class FramelessDialog;

/// The mark in the store that a run came to its orderly end.
inline const QString cleanExitKey = QStringLiteral("CleanExit");

/// Asks the main window to close, or if a question is open, that one alone. Floating panels go along: the main window stores which are open.
void closeWindows();

/// Ends what the start-up has begun, after the event loop and however far it got: writes what is pending, joins the workers,
/// then takes everything down in a fixed order. False when the disk refused something.
///
/// Where a disk doesn't answer, threads may hang in it for ever, and nothing that they use can go: then, with all written and closed that can be,
/// it calls `endProcess`, which must not return.
bool shutDown(std::unique_ptr<FramelessDialog> frame, const std::function<void()> &endProcess = std::abort);
