#pragma once

#include <QString>

class QWidget;

/// Has the user choose an ICC profile from his disk.
struct ProfileChooser
{
    QString title;
    QString start;
    QString filter;
    bool (*isValid)(const QString &path);
    QString refusal; ///< the title, where a file is no such profile

    /// Nothing if the user thinks better of it, or if the file can't be used; he is told.
    QString choose(QWidget *parent) const;

    /// Where those that come with the program lie.
    static QString shippedFolder();
};
