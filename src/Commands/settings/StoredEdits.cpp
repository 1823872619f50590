#include "Commands/settings/StoredEdits.h"

#include "Commands/settings/StepQuery.h"
#include "Commands/settings/ToolEdits.h"
#include "Commands/settings/ToolPhoto.h"
#include "Pipe/color/SelectiveColorData.h"
#include "catalog/tables/MasterTable.h"

/// Returns a text that is the same for lists with the same contents.
static QString contentOf(const OptionList &options)
{
    QString content;
    const OptionTable &table = *options.table();
    for (int slot = 0; slot < table.count(); ++slot) {
        if (options.contains(slot))
            content += QString::number(slot) + u'=' + ToolEdits::textOf(options, *table.definition(slot)) + u'\n';
    }
    return content;
}

void StoredEdits::add(const QList<DbID> &photos, const QString &key, const std::function<OptionList()> &options)
{
    auto place = m_places.constFind(key);
    if (place == m_places.constEnd()) {
        place = m_places.insert(key, own.size());
        own.push_back({{}, options()});
    }
    own[*place].photos += photos;
}

void StoredEdits::add(const DbID &photo, const OptionList &options)
{
    if (options.count())
        add({photo}, contentOf(options), [&] { return options; });
}

bool StoredEdits::find(const QList<DbID> &photos, const OptionList &edit, const CopiedPhoto &source)
{
    QMap<DbIndex, QList<quint64>> catalogs;
    for (const DbID &photo : photos)
        catalogs[photo.db] += photo.id;
    for (const auto &[catalog, ids] : catalogs.asKeyValueRange())
        if (!find(catalog, ids, edit, source))
            return false;
    return true;
}

bool StoredEdits::find(DbIndex catalog, const QList<quint64> &photos, const OptionList &edit, const CopiedPhoto &source)
{
    const QStringList deciding = PhotoEdits::deciding(edit);
    const QString from = QStringLiteral("FROM json_each(?) J CROSS JOIN Version V ON V.id = J.value AND V.remove = 0 "), ids = StepQuery::listOf(photos);
    BSqlQuery query(catalog, false);
    QHash<quint64, QStringList> rows;
    if (!deciding.isEmpty()
        && !query.exec(QStringLiteral("SELECT V.id, N.name, N.value ") + from + QLatin1String("CROSS JOIN NewSettings N ON N.settingsID = V.settingID AND "
                       "N.layer = 0 AND N.name IN ('") + deciding.join(QLatin1String("','")) + QLatin1String("') AND coalesce(N.remove, 0) = 0"), {ids}))
        return false;
    while (query.next())
        rows[query.number(0)] << query.text(1) << query.text(2);
    if (!query.exec(QStringLiteral("SELECT V.id, M.camera, M.fileWidth, M.fileHeight ") + from + QLatin1String("JOIN Master M ON M.id = V.masterID"), {ids}))
        return false;
    while (query.next()) {
        if (m_isCancelled && *m_isCancelled)
            return false;
        MasterTableItem master;
        master.camera = query.text(1);
        if (PhotoEdits::movesCrop(edit)) {
            master.fileWidth = unsigned(query.number(2));
            master.fileHeight = unsigned(query.number(3));
        }
        const DbID id{catalog, query.number(0)};
        if (master.isRendered())
            rendered += id;
        const QStringList values = rows.value(id.id);
        const QString size = QStringLiteral("%1 %2 %3").arg(master.isRendered()).arg(master.fileWidth).arg(master.fileHeight);
        add({id}, size + values.join(u'\n'), [&] {
            PhotoFacts photo(OptionList(), master);
            for (qsizetype i = 0; i < values.size(); i += 2)
                photo.options.setOption(values[i], values[i + 1]);
            OptionList stored = edit;
            PhotoEdits::placeCrop(stored, source, photo);
            if (colorsBefore && edit.contains(Options::selective_color)) {
                CSelectiveColorData colors(photo.options.get(Options::selective_color));
                colors.change(CSelectiveColorData(*colorsBefore), CSelectiveColorData(edit.get(Options::selective_color)));
                stored.set(Options::selective_color, colors.data());
            }
            if (photo.options.get(Options::redeyeTrack).isEmpty())
                PhotoEdits::adapt(stored, photo);
            else
                ToolPhoto(id).adapt(stored);
            // Hardly two photos have the same values. Without them, the edit is the same for all photos.
            for (const Option<int> &light : {Options::kelvin, Options::tint})
                if (!edit.contains(light) && stored.held(light) == photo.options.held(light))
                    stored.clear(light);
            return stored;
        });
    }
    return true;
}

OptionList StoredEdits::takeCommon()
{
    OptionList common;
    const std::vector<SettingsChange::Own> all = std::exchange(own, {});
    const OptionTable &table = *OptionList::s_table;
    for (int slot = 0; slot < table.count() && !all.empty(); ++slot) {
        const OptionDefinition &option = *table.definition(slot);
        const OptionList &first = all.front().options;
        const auto isSame = [&, text = ToolEdits::textOf(first, option)](const SettingsChange::Own &other) {
            return other.options.contains(slot) && ToolEdits::textOf(other.options, option) == text;
        };
        if (first.contains(slot) && std::ranges::all_of(all, isSame))
            common.copyOption(&first, option.id, option.owner);
    }
    m_places.clear();
    for (const SettingsChange::Own &before : all) {
        OptionList rest = before.options;
        rest.removeUpdate(&common);
        if (rest.count())
            add(before.photos, contentOf(rest), [&] { return rest; });
    }
    return common;
}
