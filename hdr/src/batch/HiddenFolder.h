#pragma once

#include <QString>

#include <functional>

/// Where the files of a bracket come about. Only whole ones appear in the folder around it, which is the user's. It goes with the object; if the
/// program is killed before, its next start finds it in the settings.
class HiddenFolder
{
public:
    /// Throws an IOException where none can be made.
    explicit HiddenFolder(const QString &around);
    ~HiddenFolder();
    HiddenFolder(const HiddenFolder &) = delete;

    QString filePath(const QString &name) const;
    /// Gives a file its place around the folder, under its name or a numbered one like it, which is returned. Replaces nothing.
    QString moveOut(const QString &name) const;

    /// Those of earlier runs, to be removed on any thread. Ask before there are others.
    static std::function<void()> leftovers();

private:
    const QString m_around, m_id;
};
