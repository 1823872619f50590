#pragma once

#include <QAction>
#include <QObject>
#include <QStringList>

/// The program in which the user edits photos further, and how they are rendered for it. The preferences change the public members,
/// and then call saveEditor(). Belongs to the GUI thread.
class ExternalEditor : public QObject
{
    Q_OBJECT

public:
    struct EditorData
    {
        QString path;       ///< of the program, as found now; empty: there is none
        QString identifier; ///< as stored: a name that is looked up in the PATH, or a path
        QString appParams;  ///< arguments before the files
        QString fileParams; ///< and before each file

        /// Each file arrives as one argument, whatever its name holds.
        QStringList arguments(const QStringList &files) const;
    };
    struct EditorSettings
    {
        int fileFormat = 2; ///< 1 for TIFF files of 8 bits, 2 for 16 bits
        int colorSpace = 1; ///< the place in workingProfiles()
        int dpi = 150;
    };

    static ExternalEditor *instance();
    static void destroy();

    EditorData editor;
    EditorSettings settings;
    /// Stores editor and settings. The RoundtripQueue and the action follow them.
    void saveEditor();
    QString actionText() const;
    /// "Edit with gimp...", for menus.
    QAction *const action;

    /// The editors that the program knows, as far as they are installed.
    static QList<EditorData> defaultEditors();
    static QString identifierFromPath(const QString &path) { return path; }
    /// The identifier itself if no such program is found.
    static QString pathFromIdentifier(const QString &identifier);

    /// Has the selected photos rendered and opened in the editor. Implemented in ui/queues, as it may have to ask.
    void editSelectedImages();
    void open(const QStringList &files);
    /// Starts Glintmark HDR: "-h" merges photos, "-a" takes one, "-b" merges many brackets.
    void openHDR(const QString &hdrMode, const QStringList &files);

private:
    template <class> friend class Sole;
    ExternalEditor();

public:
    // --- Neither program uses what follows

    void open(const QString &file) { open(QStringList(file)); }
};
