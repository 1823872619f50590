#pragma once

#include "ui/dialogs/crop/CropSettings.h"
#include "ui/preferences/PreferencePane.h"

class QListWidget;
class QListWidgetItem;

/// How crops are drawn over the photo, and the shapes that the crop tool offers.
class CropPreferencesWidget : public PreferencePane
{
    Q_OBJECT

public:
    explicit CropPreferencesWidget(QWidget *parent);

    void loadSettings() override;
    void saveSettings() override;

private:
    void addSizes();
    /// A new one without an item.
    void edit(QListWidgetItem *item);

    QListWidget *m_sizeList;
    QList<CropSettings> m_sizes;
    bool m_isChanged = false;
};
