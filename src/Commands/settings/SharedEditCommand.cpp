#include "Commands/settings/SharedEditCommand.h"

#include "Commands/settings/StoredEdits.h"
#include "Commands/settings/ToolPhoto.h"

bool SharedEditCommand::plan(std::vector<Group> &groups)
{
    Group group{m_versions, m_edit, text()};
    if (!group.change.mainLayer())
        group.change.addLayer(SettingsLayer(OptionList(true), SettingsLayer::mainID, 0));
    std::optional<OptionList> &common = group.change.mainLayer()->options;
    if (!common)
        common.emplace(true);
    StoredEdits stored;
    const bool hasLocalLight = PhotoEdits::hasLocalLight(m_edit);
    if (m_find) {
        for (const DbID &id : m_versions) {
            if (isCancelled)
                return false;
            ToolPhoto photo(id);
            OptionList options = m_find(photo);
            photo.adapt(options);
            stored.add(id, options);
        }
    } else if (const OptionList ruled = PhotoEdits::takeRuled(*common); (ruled.count() || hasLocalLight) && !stored.find(m_versions, ruled)) {
        return false;
    }
    const OptionList shared = stored.takeCommon();
    common->update(&shared, false);
    group.own = std::move(stored.own);
    if (hasLocalLight && !stored.rendered.isEmpty()) {
        Group rendered = group;
        rendered.versions = stored.rendered;
        PhotoEdits::adaptLocalLight(rendered.change);
        groups.push_back(std::move(rendered));
        group.versions.removeIf([known = QSet<DbID>(stored.rendered.begin(), stored.rendered.end())](const DbID &id) { return known.contains(id); });
    }
    if (!group.versions.isEmpty())
        groups.push_back(std::move(group));
    return true;
}
