#pragma once

#include <QString>

#include <functional>

struct DbSpec;

/// What the catalog layer asks of the user and of later rooms. All are called on the GUI thread.
struct CatalogHooks
{
    /// Message boxes with one button, or with Yes and No; tests answer in their place.
    std::function<void(const QString &title, const QString &text)> warn;
    std::function<bool(const QString &title, const QString &text)> ask;
    /// With the buttons "Try Again", for true, and `giveUp`.
    std::function<bool(const QString &title, const QString &text, const QString &giveUp)> tryAgain;
    /// After a crash with imports under way: true to go on with them, false to drop them. Without it they go on.
    std::function<bool()> resumeAfterCrash;
    /// A text that goes by itself after three seconds.
    std::function<void(const QString &text)> showStatus;
    /// Trims the cache catalog where that is due. True when rows were marked as removed.
    std::function<bool(const DbSpec &cache)> reduceCache;

    static CatalogHooks &instance();

private:
    CatalogHooks();
};
