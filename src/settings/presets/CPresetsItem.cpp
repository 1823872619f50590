#include "settings/presets/CPresetsItem.h"

#include "core/settings/Globals.h"
#include "settings/model/Settings.h"
#include "settings/presets/PresetFile.h"

static const QString s_presetEnding = QStringLiteral(".xmp");

CPresetsItem::CPresetsItem(const QString &name, CPresetsItem *parent, bool isFolder) : name(name), parent(parent), isFolder(isFolder)
{
    if (isFolder)
        m_names = std::make_unique<LocaleMapper>(path(), QStringLiteral("xmp"));
}

CPresetsItem::~CPresetsItem() = default;

int CPresetsItem::row() const
{
    if (!parent)
        return 0;
    const auto own = std::ranges::find(parent->children, this, &std::unique_ptr<CPresetsItem>::get);
    return own == parent->children.end() ? -1 : int(own - parent->children.begin());
}

QString CPresetsItem::displayName() const
{
    const CPresetsItem *const folder = isFolder ? this : parent;
    return folder && folder->m_names ? folder->m_names->translate(name) : name;
}

QString CPresetsItem::relativePath() const { return parent ? parent->relativePath() + u'/' + name : name; }
QString CPresetsItem::path() const { return globals->userHome + u'/' + relativePath(); }
QString CPresetsItem::filePath() const { return isFolder ? path() : path() + s_presetEnding; }

const Settings *CPresetsItem::settings()
{
    if (isFolder || m_settings)
        return m_settings.get();
    if (std::optional<Settings> read = readPreset(filePath()); read && read->mainLayer())
        m_settings = std::make_unique<Settings>(std::move(*read));
    return m_settings.get();
}
