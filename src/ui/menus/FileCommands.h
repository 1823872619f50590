#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "core/values/DbID.h"

#include <QObject>
#include <QStringList>

class QWidget;

/// Asks which photos are to be opened.
class FileCommands : public QObject
{
    Q_OBJECT

public:
    explicit FileCommands(QWidget *window);

    void fileOpen();
    /// A list of keywords, one a line, with tabs before those that belong under the one above. They go into that catalog's tree.
    void importKeywords(DbIndex catalog);

signals:
    void filesChosen(const QStringList &files);

private:
    QWidget *const m_window;
    CatalogChores m_chores;
};
