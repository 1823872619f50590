#pragma once

#include "ui/dialogs/crop/CropSettings.h"
#include "ui/preferences/PreferencePane.h"

class QListWidget;
class QListWidgetItem;

/// How crops are drawn over the photo, and the presets of the crop tool.
class CropPreferencesWidget : public PreferencePane
{
    Q_OBJECT

public:
    explicit CropPreferencesWidget(QWidget *parent);

    void loadSettings() override;
    void saveSettings() override;

private:
    void addSizes();
    /// Edits a preset. Without an item, creates a new one.
    void edit(QListWidgetItem *item);

    QListWidget *m_sizeList;
    QList<CropSettings> m_sizes;
    bool m_isChanged = false;
};
