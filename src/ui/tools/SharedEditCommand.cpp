#include "ui/tools/SharedEditCommand.h"

#include "Asset/version/VersionAsset.h"
#include "ui/tools/ToolPhoto.h"

/// The same for lists that hold the same.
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

bool SharedEditCommand::plan(std::vector<Group> &groups)
{
    QHash<QString, size_t> places;
    for (const DbID &id : m_versions) {
        if (isCancelled)
            return false;
        ToolPhoto photo(id);
        OptionList options = m_edit(photo);
        if (options.contains(Options::rotateangle) && !options.contains(Options::cropon) && photo.reader())
            photo.version()->doDependencies(&options);
        const QString content = contentOf(options);
        if (content.isEmpty())
            continue;
        if (const auto known = places.constFind(content); known != places.constEnd()) {
            groups[*known].versions += id;
            continue;
        }
        places.insert(content, groups.size());
        Group group{{id}, Settings(true), text()};
        group.change.mainLayer()->options = options;
        // A step that only sets options takes each temperature for the user's own, whatever light he chose
        if (options.contains(Options::whitetype))
            group.change.mainLayer()->removedOptions.emplace(true);
        groups.push_back(std::move(group));
    }
    return !groups.empty();
}
