#pragma once

#include <QString>

#include <functional>
#include <memory>

class FramelessDialog;

/// The key in the settings store that says whether a run has ended properly.
inline const QString cleanExitKey = QStringLiteral("CleanExit");

/// Asks the main window to close. If a question is open, closes only that question. Floating panels are closed by the
/// main window, which stores which of them are open.
void closeWindows();

/// Ends everything that the start-up has begun, however far it got. Call it after the event loop. Writes pending data,
/// joins the workers, and then destroys everything in a fixed order. Returns false if a disk error was reported.
///
/// If a disk doesn't answer, threads may be blocked forever, and what they use can't be deleted. The function then
/// writes and closes everything else and calls `endProcess`, which must not return.
bool shutDown(std::unique_ptr<FramelessDialog> frame, const std::function<void()> &endProcess = std::abort);
