#include "Commands/settings/SharedEditCommand.h"

#include "Commands/settings/StoredEdits.h"
#include "settings/files/DefaultSettings.h"

/// Restricts a pasted camera profile to photos of the same camera. Returns false if the cameras can't be read.
bool SharedEditCommand::keepProfiles(OptionList &pasted, std::vector<SettingsChange::Own> &own) const
{
    const CopiedPhoto &source = m_edit->source;
    SettingsChange::Own profile{{}, OptionList()};
    const auto take = [&](const auto &...options) {
        ((pasted.contains(options) ? profile.options.copyOption(&pasted, options.id, 0), pasted.clear(options) : void()), ...);
    };
    if (!source.picture.isEmpty())
        take(Options::enableInputProfile, Options::inputProfile);
    QMap<DbID, FileCamera::Kind> cameras;
    if (profile.options.count() && !findCameras(m_atHand, cameras))
        return false;
    for (const auto &[photo, camera] : cameras.asKeyValueRange())
        if (camera.isRaw == source.isRaw && camera.makeAndModel == source.camera)
            profile.photos += photo;
    if (!profile.photos.isEmpty())
        own.push_back(profile);
    return true;
}

bool SharedEditCommand::plan(std::vector<Group> &groups)
{
    Group group{m_atHand, *m_edit, text()};
    if (!group.change.mainLayer())
        group.change.addLayer(SettingsLayer(OptionList(), SettingsLayer::mainID, 0));
    std::optional<OptionList> &common = group.change.mainLayer()->options;
    if (!common)
        common.emplace();
    const auto take = [&](StoredEdits &stored) {
        const OptionList shared = stored.takeCommon();
        common->update(&shared, false);
        group.own.insert(group.own.end(), stored.own.begin(), stored.own.end());
    };
    for (const OptionList &dependent : PhotoEdits::takePhotoDependent(*common)) {
        StoredEdits stored(isCancelled);
        stored.colorsBefore = m_colorsBefore;
        if (!stored.find(m_atHand, dependent, m_edit->source))
            return false;
        take(stored);
    }
    if (!keepProfiles(*common, group.own))
        return false;
    if (StoredEdits kinds; PhotoEdits::hasLocalLight(*m_edit)) {
        if (!kinds.find(m_atHand, OptionList()))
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
