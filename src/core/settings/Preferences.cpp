#include "core/settings/Preferences.h"

#include "core/application/GuiThread.h"
#include "core/settings/PreferenceNotices.h"

#include <mutex>

namespace {

struct PublishedPreferences
{
    std::mutex reading;
    std::mutex changing;
    std::shared_ptr<const Preferences> current = std::make_shared<const Preferences>();
};

PublishedPreferences &publishedPreferences()
{
    static PublishedPreferences published;
    return published;
}

void publishPreferences(const std::function<void(Preferences &)> &edit)
{
    PublishedPreferences &published = publishedPreferences();
    const std::lock_guard oneEditor(published.changing);
    auto next = std::make_shared<Preferences>(*Preferences::current());
    edit(*next);
    const std::lock_guard guard(published.reading);
    published.current = std::move(next);
}

}

std::shared_ptr<const Preferences> Preferences::current()
{
    PublishedPreferences &published = publishedPreferences();
    const std::lock_guard guard(published.reading);
    return published.current;
}

void Preferences::change(const std::function<void(Preferences &)> &edit)
{
    // Create this object before the change, as it remembers the old values for comparison.
    PreferenceNotices *const notices = PreferenceNotices::instance();
    publishPreferences(edit);
    if (isGuiThread())
        notices->emitChanges();
    else
        onGuiThread(notices, [notices] { notices->emitChanges(); });
}

void Preferences::load(const std::function<void(Preferences &)> &edit)
{
    publishPreferences(edit);
    PreferenceNotices::instance()->m_told = current();
}
