#pragma once

#include <QString>

class QWidget;

/// A section of the tools panel that another folder of src/ui creates, such as layers:
///
///     QList<ToolPage> layersPages(QWidget *parent);
struct ToolPage
{
    QString tab;  ///< untranslated name
    int position; ///< among the sections of the tab
    QWidget *content;
};
