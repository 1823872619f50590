#pragma once

#include <QTreeView>

class CPresetsItem;
class QListWidget;

/// All presets, to choose one.
class SimplePresetsView : public QTreeView
{
    Q_OBJECT

public:
    explicit SimplePresetsView(QWidget *parent = nullptr);
    /// Null if none is chosen.
    CPresetsItem *selectedItem() const;
};

/// Some presets in the order in which photos get them, as imports, output formats and prints have them.
class PresetList : public QWidget
{
    Q_OBJECT

public:
    explicit PresetList(QWidget *parent = nullptr);

    /// Their paths below the user's folder.
    QStringList presets() const;
    /// Those that are gone are left out.
    void setPresets(const QStringList &paths);

private:
    void addItem(const CPresetsItem &preset);
    void choose();
    void removeSelected();

    QListWidget *const m_list;
};
