#pragma once

#include <QString>

#include <functional>

/// A hidden temporary folder in the user's output folder, in which the files of a bracket are written. So the output
/// folder contains only complete files. The destructor deletes it. If the program is killed before, the next start
/// finds the folder through the settings, and deletes it.
class HiddenFolder
{
public:
    /// Throws an IOException if the folder can't be created.
    explicit HiddenFolder(const QString &around);
    ~HiddenFolder();
    HiddenFolder(const HiddenFolder &) = delete;

    QString filePath(const QString &name) const;
    /// Moves a file to the output folder, with a number if its name is taken. Returns its name. Overwrites no file.
    QString moveOut(const QString &name) const;

    /// Returns a function that deletes the folders of earlier runs, and can be called on any thread. Call leftovers()
    /// before this run creates a HiddenFolder.
    static std::function<void()> leftovers();

private:
    const QString m_around, m_id;
};
