#pragma once

#include "catalog/jobs/CatalogChores.h"

#include <QObject>

/// The commands that open the selected photos in other programs: the user's editor, and Glintmark HDR.
class EditorActions : public QObject
{
    Q_OBJECT

public:
    explicit EditorActions(QObject *parent);

private:
    void openHDR(const QString &mode, bool onlyFirst);

    CatalogChores m_chores;
};
