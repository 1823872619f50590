#pragma once

#include <QString>

class QWidget;

/// A section of the tools panel that another folder makes, such as layers:
///
///     QList<ToolPage> layersPages(QWidget *parent);
struct ToolPage
{
    QString tab;  ///< its untranslated name
    int position; ///< among the tab's sections
    QWidget *content;
};
