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

    QString name; ///< the file name without its extension
    CPresetsItem *const parent;
    const bool isFolder;
    bool showsInMenu = false; ///< the user has made it a favourite
    bool isExpanded = false;
    std::vector<std::unique_ptr<CPresetsItem>> children;

    int row() const;
    /// Returns the translated name.
    QString displayName() const;
    /// Returns the path without the extension of a preset's file.
    QString path() const;
    /// Returns the path below the user's folder, by which imports and queues store a preset.
    QString relativePath() const;
    QString filePath() const;
    /// Null for folders, and for files that can't be read.
    const Settings *settings();

private:
    std::unique_ptr<LocaleMapper> m_names; // translations of the names in a folder
    std::unique_ptr<Settings> m_settings;  // read on first use
};
