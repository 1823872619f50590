#pragma once

#include <QList>
#include <QObject>
#include <QString>

/// A shape for crops with the name that the user sees: an aspect ratio, or a size in pixels.
struct CropSettings
{
    QString name;
    double width = 0;
    double height = 0;
    float dpi = 300; ///< pixels per unit of an aspect ratio
    bool aspect = true;

    /// Returns "name;width;height;dpi;Aspect", or "Size" at the end. Used in the user's file and in the settings.
    QString toString() const;
    /// Returns false and changes nothing if the text has another format.
    bool fromString(const QString &text);
    /// True if toString() can store the name so that it can be read back.
    static bool isName(const QString &name) { return !name.trimmed().isEmpty() && !name.contains(u';') && !name.contains(u'\n'); }

    /// True if both have the same shape. Aspect ratios may be turned by 90 degrees.
    static bool settingsCompatible(const CropSettings &a, const CropSettings &b);
};

/// The user's crop shapes. There is a file for each language.
class CropPresets : public QObject
{
    Q_OBJECT

public:
    static QList<CropSettings> load();
    /// Returns false and leaves the file as it was if it can't be written.
    static bool save(const QList<CropSettings> &presets);

    static CropPresets &instance();

signals:
    void saved();
};
