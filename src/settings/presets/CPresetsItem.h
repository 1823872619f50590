#pragma once

#include "core/settings/LocaleMapper.h"

#include <memory>
#include <vector>

class Settings;

/// A preset, or a folder of presets. Its place in the tree is that of its file below the user's folder.
class CPresetsItem
{
public:
    explicit CPresetsItem(const QString &name, CPresetsItem *parent = nullptr, bool isFolder = false);
    ~CPresetsItem();

    QString name; ///< of the file, without its ending
    CPresetsItem *const parent;
    const bool isFolder;
    bool showsInMenu = false; ///< among the user's favourites
    bool isExpanded = false;
    std::vector<std::unique_ptr<CPresetsItem>> children;

    int row() const;
    /// In the user's language.
    QString displayName() const;
    /// Without the ending of a preset's file.
    QString path() const;
    /// Below the user's folder: the name under which imports and queues know a preset.
    QString relativePath() const;
    QString filePath() const;
    /// Null for a folder, and for a file that can't be read.
    const Settings *settings();

private:
    std::unique_ptr<LocaleMapper> m_names; // of a folder
    std::unique_ptr<Settings> m_settings;  // once read
};
