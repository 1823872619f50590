#pragma once

#include <QAction>
#include <QObject>
#include <QStringList>

/// The external editor for photos, and how they are rendered for it. The preferences change the public members, and
/// then call saveEditor(). GUI thread only.
class ExternalEditor : public QObject
{
    Q_OBJECT

public:
    struct EditorData
    {
        QString path;       ///< of the program, as found now; empty if there is none
        QString identifier; ///< as stored: a program that is searched in the PATH, or a path
        QString appParams;  ///< arguments before the files
        QString fileParams; ///< arguments before each file

        /// Returns all arguments. Each file is a single one, whatever its name contains.
        QStringList arguments(const QStringList &files) const;
    };
    struct EditorSettings
    {
        int fileFormat = 2; ///< 1 for TIFF files of 8 bits, 2 for 16 bits
        int colorSpace = 1; ///< index in workingProfiles()
        int dpi = 150;
    };

    static ExternalEditor *instance();
    static void destroy();

    EditorData editor;
    EditorSettings settings;
    /// Stores editor and settings, and updates the RoundtripQueue and the action.
    void saveEditor();
    QString actionText() const;
    /// "Edit with gimp...", for menus.
    QAction *const action;

    /// Returns the known editors that are installed.
    static QList<EditorData> defaultEditors();
    static QString identifierFromPath(const QString &path) { return path; }
    /// Returns the identifier itself if there is no such program.
    static QString pathFromIdentifier(const QString &identifier);

    /// Renders the selected photos, and opens them in the editor. Implemented in ui/queues, as it may show dialogs.
    void editSelectedImages();
    void open(const QStringList &files);
    /// Starts Glintmark HDR. `hdrMode`: "-h" merges photos, "-a" takes a single one, "-b" merges many brackets.
    void openHDR(const QString &hdrMode, const QStringList &files);

private:
    template <class> friend class Sole;
    ExternalEditor();

public:
    // --- Neither program uses what follows

    void open(const QString &file) { open(QStringList(file)); }
};
