#pragma once

#include "presets/PresetFiles.h"

#include <QJsonArray>
#include <QJsonObject>

#include <vector>

class ProgressDelegate;

/// The options of a retouching tool, as its preset files keep them: scripts whose function returns nested dictionaries. Values
/// are texts under their keys, "BrushTip/Size".
class ToolPreset
{
public:
    enum Tool { CloneBrush, Crop, Straighten };

    /// With the tool's defaults.
    explicit ToolPreset(Tool tool);

    QString text(const char *key) const;
    int number(const char *key) const { return text(key).toInt(); }
    double real(const char *key) const { return text(key).toDouble(); }
    bool isTrue(const char *key) const;
    /// Of a text such as "((10,20), 100, 50)".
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
    /// Throws an IOException; the old file stays then.
    void saveParamsToFile(const QString &path, const Author &author) const;
    /// Takes the values that the script gives; the others stay. Runs it: call this in a task. Throws an IOException.
    void loadParamsFromFile(const QString &path, const ProgressDelegate *delegate = nullptr);

    /// Those that come with the program, then the user's.
    static QList<PresetFile> FilterFiles(Tool tool);
    static QList<PresetFile> brushTips();
    /// What the user calls it.
    static QString nameOf(const PresetFile &file);
    /// Where to save one; makes the folder. Throws an InvalidArgumentException for a name that can't be a file's.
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
    std::vector<Value> m_values; ///< in the order of the files
};
