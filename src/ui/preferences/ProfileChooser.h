#pragma once

#include <QString>

class QWidget;

/// Asks the user for an ICC profile.
struct ProfileChooser
{
    QString title;
    QString start;
    QString filter;
    bool (*isValid)(const QString &path);
    QString refusal; ///< title of the message if the file isn't valid

    /// Returns the file's path. Empty if the user cancels, or after a message if the file isn't valid.
    QString choose(QWidget *parent) const;

    /// The folder with the profiles that come with the program.
    static QString shippedFolder();
};
