#pragma once

#include <QList>
#include <QObject>
#include <QString>

/// A shape for crops, as the user knows it by name: an aspect ratio, or a size in pixels.
struct CropSettings
{
    QString name;
    double width = 0;
    double height = 0;
    float dpi = 300; ///< pixels for each unit of an aspect ratio
    bool aspect = true;

    /// "name;width;height;dpi;Aspect", or "Size" at the end: a line of the user's file, and what the settings hold.
    QString toString() const;
    /// False for anything else, which changes nothing.
    bool fromString(const QString &text);
    /// A name by which toString() can be read back.
    static bool isName(const QString &name) { return !name.trimmed().isEmpty() && !name.contains(u';') && !name.contains(u'\n'); }

    /// Whether both give the same shape. Ratios are alike upright, too.
    static bool settingsCompatible(const CropSettings &a, const CropSettings &b);
};

/// The user's shapes, in a file for each language.
class CropPresets : public QObject
{
    Q_OBJECT

public:
    static QList<CropSettings> load();
    /// False if the file can't be written. It is then as before.
    static bool save(const QList<CropSettings> &presets);

    static CropPresets &instance();

signals:
    void saved();
};
