#include "Commands/settings/SharedEditCommand.h"

#include "Commands/settings/StoredEdits.h"
#include "Commands/settings/ToolPhoto.h"

bool SharedEditCommand::plan(std::vector<Group> &groups)
{
    Group group{m_versions, *m_edit, text()};
    if (!group.change.mainLayer())
        group.change.addLayer(SettingsLayer(OptionList(true), SettingsLayer::mainID, 0));
    std::optional<OptionList> &common = group.change.mainLayer()->options;
    if (!common)
        common.emplace(true);
    const auto take = [&](StoredEdits &stored) {
        const OptionList shared = stored.takeCommon();
        common->update(&shared, false);
        group.own.insert(group.own.end(), stored.own.begin(), stored.own.end());
    };
    if (m_find) {
        StoredEdits stored;
        group.versions.clear();
        for (const DbID &id : m_versions) {
            if (isCancelled)
                return false;
            ToolPhoto photo(id);
            OptionList options = m_find(photo);
            photo.adapt(options);
            if (!options.count())
                continue;
            stored.add(id, options);
            group.versions += id;
        }
        take(stored);
    }
    for (const OptionList &ruled : m_find ? std::vector<OptionList>() : PhotoEdits::takeRuled(*common)) {
        StoredEdits stored;
        if (!stored.find(m_versions, ruled))
            return false;
        take(stored);
    }
    if (StoredEdits kinds; PhotoEdits::hasLocalLight(*m_edit)) {
        if (!kinds.find(m_versions, OptionList(true)))
            return false;
        Group rendered = group;
        rendered.versions = kinds.rendered;
        PhotoEdits::adaptLocalLight(rendered.change);
        if (!rendered.versions.isEmpty())
            groups.push_back(std::move(rendered));
        group.versions.removeIf([known = QSet<DbID>(kinds.rendered.begin(), kinds.rendered.end())](const DbID &id) { return known.contains(id); });
    }
    if (!group.versions.isEmpty())
        groups.push_back(std::move(group));
    return !groups.empty();
}
