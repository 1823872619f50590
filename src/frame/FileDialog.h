#pragma once

#include <QFileDialog>

/// Lets the user choose files or folders, and is deleted when it closes. Places on servers that aren't mounted are left out,
/// as the programs couldn't open files there. New files (`AnyFile`) are chosen in Qt's own dialog: those of GNOME and Plasma
/// may replace files without a question if the user leaves out the suffix.
class FileDialog : public QFileDialog
{
public:
    FileDialog(QWidget *parent, const QString &title, FileMode mode, const QString &start = {}, const QString &filter = {})
        : QFileDialog(parent, title, start, filter)
    {
        setAttribute(Qt::WA_DeleteOnClose);
        setSupportedSchemes({QStringLiteral("file"), QStringLiteral("recentlyused")}); // Plasma's lists of recent files and folders
        setFileMode(mode);
        setOption(ShowDirsOnly, mode == Directory);
        setOption(DontUseNativeDialog, mode == AnyFile);
        if (mode == AnyFile)
            setAcceptMode(AcceptSave);
    }
};
