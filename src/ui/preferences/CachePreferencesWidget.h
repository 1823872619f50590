#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "ui/preferences/PreferencePane.h"

class QLabel;

class CachePreferencesWidget : public PreferencePane
{
    Q_OBJECT

public:
    explicit CachePreferencesWidget(QWidget *parent);

    void loadSettings() override;

private:
    QLabel *m_currentSize;
    CatalogChores m_chores;
};
