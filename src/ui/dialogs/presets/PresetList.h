#pragma once

#include <QTreeView>

class CPresetsItem;
class QListWidget;

/// A tree of all presets, in which the user selects one.
class SimplePresetsView : public QTreeView
{
    Q_OBJECT

public:
    explicit SimplePresetsView(QWidget *parent = nullptr);
    /// Null if none is selected.
    CPresetsItem *selectedItem() const;
};

/// A list of presets in the order in which photos get them. Used for imports, output formats and prints.
class PresetList : public QWidget
{
    Q_OBJECT

public:
    explicit PresetList(QWidget *parent = nullptr);

    /// The paths of the presets below the user's folder.
    QStringList presets() const;
    /// Ignores presets that no longer exist.
    void setPresets(const QStringList &paths);

private:
    void addItem(const CPresetsItem &preset);
    void choose();
    void removeSelected();

    QListWidget *const m_list;
};
