#pragma once

#include "presets/PresetFiles.h"

#include <QJsonArray>
#include <QJsonObject>

#include <vector>

class ProgressDelegate;

/// The options of a retouching tool, as its preset files store them. The files are scripts with a function that returns
/// nested dictionaries. Here, each value is a text with a key such as "BrushTip/Size".
class ToolPreset
{
public:
    enum Tool { CloneBrush, Crop, Straighten };

    /// Sets the default values of the tool.
    explicit ToolPreset(Tool tool);

    QString text(const char *key) const;
    int number(const char *key) const { return text(key).toInt(); }
    double real(const char *key) const { return text(key).toDouble(); }
    bool isTrue(const char *key) const;
    /// Returns the numbers in a text such as "((10,20), 100, 50)".
    QList<double> numbersIn(const char *key) const;
    void set(const char *key, const QString &text);
    void set(const char *key, int number) { set(key, QString::number(number)); }
    void set(const char *key, double number) { set(key, QString::number(number, 'g', 6)); }
    void set(const char *key, bool value) { set(key, value ? QStringLiteral("True") : QStringLiteral("False")); }

    struct Author
    {
        QString name;
        QString copyright;
        QString description;
    };
    QString generatePresetScript(const Author &author) const;
    /// Throws an IOException if the file can't be written; the old file is kept then.
    void saveParamsToFile(const QString &path, const Author &author) const;
    /// Takes the values that the script returns, and keeps the others. Runs the script, so call it in a task. Throws an
    /// IOException if that fails.
    void loadParamsFromFile(const QString &path, const ProgressDelegate *delegate = nullptr);

    /// Returns the program's presets first, then the user's.
    static QList<PresetFile> FilterFiles(Tool tool);
    static QList<PresetFile> brushTips();
    /// The name that the user sees.
    static QString nameOf(const PresetFile &file);
    /// Returns the path for a new preset, and creates the folder. Throws InvalidArgumentException for an invalid name.
    static QString makeAbsolutePath(Tool tool, const QString &name);
    static QString userBrushTipPath(const QString &name);

private:
    struct Value
    {
        QString key;
        QString text;
        enum Kind { Literal, Text, Dictionary } kind;
        bool isFixed; ///< scripts can't change it
    };

    void take(const QJsonObject &dictionary, const QString &prefix);
    QString dictionary(const QString &prefix, int level) const;

    Tool m_tool;
    std::vector<Value> m_values; ///< in the order of the preset files
};
