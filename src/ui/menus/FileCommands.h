#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "core/values/DbID.h"

#include <QObject>
#include <QStringList>

class QWidget;

/// The commands that open files and catalogs, and import keywords.
class FileCommands : public QObject
{
    Q_OBJECT

public:
    explicit FileCommands(QWidget *window);

    void fileOpen();
    /// Asks for a list of keywords, and adds them to the catalog's tree. The file has one keyword per line, with tabs
    /// before those that belong below the previous one.
    void importKeywords(DbIndex catalog);

signals:
    void filesChosen(const QStringList &files);

private:
    QWidget *const m_window;
    CatalogChores m_chores;
};
