/*
 * Holds the contents of a plug-in's manifest as Qt properties, together with the folder it came
 * from. All values live in one Data struct: the setters change one field through set() and emit
 * dataChanged, while copy() and the load functions replace the struct as a whole. Load the
 * manifest with loadBundle() before you use the functions that return absolute paths or touch
 * files, because load() leaves the folder empty.
 */
#pragma once

#include <QObject>
#include <QStringList>

class QIODevice;

/// A plug-in's manifest, "Info.gmpxml", in the format of CXMLPropertyScribe. Its paths are relative to its folder.
class PluginFileData : public QObject
{
    Q_OBJECT
    Q_PROPERTY(QString name READ name WRITE setName NOTIFY dataChanged)
    Q_PROPERTY(QString identifier READ identifier WRITE setIdentifier NOTIFY dataChanged)
    Q_PROPERTY(QString author READ author WRITE setAuthor NOTIFY dataChanged)
    Q_PROPERTY(QString website READ website WRITE setWebsite NOTIFY dataChanged)
    Q_PROPERTY(QString resourcesPath READ resourcesPath WRITE setResourcesPath NOTIFY dataChanged)
    Q_PROPERTY(int majorVersion READ majorVersion WRITE setMajorVersion NOTIFY dataChanged)
    Q_PROPERTY(int minorVersion READ minorVersion WRITE setMinorVersion NOTIFY dataChanged)
    Q_PROPERTY(int bugfixVersion READ bugfixVersion WRITE setBugfixVersion NOTIFY dataChanged)
    Q_PROPERTY(int sdkVersion READ sdkVersion WRITE setSdkVersion NOTIFY dataChanged)
    Q_PROPERTY(QStringList uiFiles READ uiFiles WRITE setUiFiles NOTIFY dataChanged)
    Q_PROPERTY(QStringList localeFiles READ localeFiles WRITE setLocaleFiles NOTIFY dataChanged)
    Q_PROPERTY(QString macLibFile READ macLibFile WRITE setMacLibFile NOTIFY dataChanged)
    Q_PROPERTY(QString linuxLibFile READ linuxLibFile WRITE setLinuxLibFile NOTIFY dataChanged)
    Q_PROPERTY(QString windowsLibFile READ windowsLibFile WRITE setWindowsLibFile NOTIFY dataChanged)
    Q_PROPERTY(int dataVersion READ dataVersion WRITE setDataVersion NOTIFY dataChanged)

public:
    // Looked up directly in the plug-in's folder, both for loading and for deleting.
    static inline const QString fileName = QStringLiteral("Info.gmpxml");

    // The getters return the manifest's values unchanged. Paths among them are still relative; the
    // absolute functions below resolve them.
    QString name() const { return m_data.name; }
    QString identifier() const { return m_data.identifier; }
    QString author() const { return m_data.author; }
    QString website() const { return m_data.website; }
    QString resourcesPath() const { return m_data.resourcesPath; }
    int majorVersion() const { return m_data.majorVersion; }
    int minorVersion() const { return m_data.minorVersion; }
    int bugfixVersion() const { return m_data.bugfixVersion; }
    int sdkVersion() const { return m_data.sdkVersion; }
    QStringList uiFiles() const { return m_data.uiFiles; }
    QStringList localeFiles() const { return m_data.localeFiles; }
    QString macLibFile() const { return m_data.macLibFile; }
    QString linuxLibFile() const { return m_data.linuxLibFile; }
    QString windowsLibFile() const { return m_data.windowsLibFile; }
    int dataVersion() const { return m_data.dataVersion; }

    // Each setter emits dataChanged even if the new value equals the old one, so a slot that calls
    // a setter again without a check would never end.
    void setName(const QString &name) { set(&Data::name, name); }
    void setIdentifier(const QString &identifier) { set(&Data::identifier, identifier); }
    void setAuthor(const QString &author) { set(&Data::author, author); }
    void setWebsite(const QString &website) { set(&Data::website, website); }
    void setResourcesPath(const QString &path) { set(&Data::resourcesPath, path); }
    void setMajorVersion(int version) { set(&Data::majorVersion, version); }
    void setMinorVersion(int version) { set(&Data::minorVersion, version); }
    void setBugfixVersion(int version) { set(&Data::bugfixVersion, version); }
    void setSdkVersion(int version) { set(&Data::sdkVersion, version); }
    void setUiFiles(const QStringList &files) { set(&Data::uiFiles, files); }
    void setLocaleFiles(const QStringList &files) { set(&Data::localeFiles, files); }
    void setMacLibFile(const QString &file) { set(&Data::macLibFile, file); }
    void setLinuxLibFile(const QString &file) { set(&Data::linuxLibFile, file); }
    void setWindowsLibFile(const QString &file) { set(&Data::windowsLibFile, file); }
    void setDataVersion(int version) { set(&Data::dataVersion, version); }

    /// The folder of the manifest. Empty after load().
    QString bundlePath() const { return m_data.bundlePath; }
    // Return false and change nothing if the manifest can't be read
    bool loadBundle(const QString &folder);
    /// `device`: must not be open yet.
    bool load(QIODevice *device);
    // Takes over everything, including the folder, but emits nothing: a caller whose listeners
    // must know has to emit dataChanged itself, as loadPrivate() does. `other` must not be null.
    void copy(const PluginFileData *other) { m_data = other->m_data; }

    /// The library for this platform.
    QString libFile() const { return m_data.linuxLibFile; }
    /// True if the plug-in has a name and an identifier, and all files that the manifest names exist. Otherwise adds
    /// the problems to the list.
    bool isValid(QStringList &problems) const;
    // Resolves an entry against bundlePath(). With an empty bundlePath(), Qt resolves it against
    // the current directory.
    QString absolutePath(const QString &entry) const;
    QStringList absoluteUiFiles() const { return absolutePaths(m_data.uiFiles); }
    QStringList absoluteLocaleFiles() const { return absolutePaths(m_data.localeFiles); }

    // Compares major, minor and bugfix version in this order. False for equal versions.
    bool isNewerVersionThan(const PluginFileData &other) const;
    // The three version numbers with dots between them, "1.0.0" for a new object.
    QString displayableVersion() const;
    // One line for each of name, author and website that isn't empty, and a last line with the
    // version, which is present in any case.
    QString dialogInfoString() const;

    /// Deletes the manifest and the files that it names, except those outside the plug-in's folder. Throws a QString
    /// with the reason if a file can't be deleted.
    void deleteFiles() const;

signals:
    // Carries no hint of what has changed, so listeners have to read again whatever they show.
    void dataChanged();

private:
    // Kept apart from the QObject, which can't be copied, so that one assignment in copy()
    // transfers all values. A new field belongs in here, or copy() and loading will miss it.
    struct Data
    {
        QString name, identifier, author, website, resourcesPath;
        // These defaults make a new object version 1.0.0.
        int majorVersion = 1, minorVersion = 0, bugfixVersion = 0;
        int sdkVersion = 8;
        QStringList uiFiles, localeFiles;
        QString macLibFile, linuxLibFile, windowsLibFile;
        // loadPrivate() refuses documents with a higher number than the one it knows, which is 1
        // as well. Raise both together when the format changes.
        int dataVersion = 1;
        // Not a property, as it describes where the manifest was found and not what it says. Set
        // by loadBundle() and carried along by copy().
        QString bundlePath;
    };

    // Common part of the setters. `field` is a pointer to a member of Data:
    // set(&Data::majorVersion, 2) writes m_data.majorVersion. T has to be the same for both
    // arguments, so a field and a value of different types don't compile.
    template<class T> void set(T Data::*field, const T &value)
    {
        m_data.*field = value;
        emit dataChanged();
    }
    // Emits dataChanged after success only.
    bool loadPrivate(QIODevice *device);
    QStringList absolutePaths(const QStringList &entries) const;

    Data m_data;
};
