#include "ui/desk/PendingMarks.h"

#include "options/keys/Options.h"
#include "settings/model/Settings.h"
#include "ui/desk/ThumbFilter.h"

static QList<std::pair<quint8 FilterEntry::*, quint8>> marksIn(const Settings *change)
{
    QList<std::pair<quint8 FilterEntry::*, quint8>> marks;
    const SettingsLayer *const main = change ? change->mainLayer() : nullptr;
    const auto take = [&](const auto &option, quint8 FilterEntry::*place) {
        if (const auto value = main->options ? main->options->held(option) : std::nullopt)
            marks.append({place, FilterEntry::mark(*value)});
        else if (main->removedOptions && main->removedOptions->contains(option))
            marks.append({place, 0});
    };
    if (main) {
        take(Options::rating, &FilterEntry::rating);
        take(Options::label, &FilterEntry::label);
        take(Options::tag, &FilterEntry::tag);
    }
    return marks;
}

void PendingMarks::add(const QList<DbID> &photos, const Settings *change, std::optional<unsigned> request)
{
    if (request)
        for (Marked &earlier : m_marked)
            if (!earlier.request && photos.contains(earlier.photos.first()))
                earlier.request = request;
    if (const auto marks = marksIn(change); !marks.isEmpty())
        m_marked.append({photos, marks, request});
}

std::shared_ptr<const ThumbList> PendingMarks::addedTo(std::shared_ptr<const ThumbList> list)
{
    m_marked.removeIf([&](const Marked &marked) { return marked.request && int(list->request - *marked.request) >= 0; });
    std::shared_ptr<ThumbList> changed;
    for (const Marked &marked : std::as_const(m_marked)) {
        for (const DbID &photo : marked.photos) {
            const int place = list->versions.value(photo, -1);
            for (const auto &[mark, value] : marked.marks) {
                if (place < 0 || list->entries[size_t(place)].*mark == value)
                    continue;
                if (!changed)
                    list = changed = std::make_shared<ThumbList>(*list);
                changed->entries[size_t(place)].*mark = value;
            }
        }
    }
    return list;
}
