/*
 * Keeps a tool's options as a flat list of texts whose keys are paths, and converts it to and from
 * preset scripts. The constructor fills m_values with keys, defaults and kinds from static tables.
 * To save, dictionary() rebuilds the nesting from the keys; to load, the script runs and take()
 * walks through its result along the same keys. Both recurse through the dictionary rows, so a key
 * without its parent row would be neither saved nor loaded.
 */
#include "presets/ToolPreset.h"

#include "PythonEngine/PythonPresetMethod.h"
#include "base/HDRException.h"
#include "base/ProgramFolder.h"
#include "core/files/SafeFile.h"

#include <QFileInfo>
#include <QRegularExpression>
#include <QStandardPaths>

#include <cmath>

namespace {

struct Row
{
    const char *key;
    const char *value; ///< begins with a quote if the script has it in quotes; null for a dictionary
    bool isFixed = false;
};

// The quote decides how a value is written: "'None" becomes the string u'None', but "None" becomes
// Python's None. A null row without children, such as "Brush/CAMG/MagicWand", becomes an empty
// dictionary.
constexpr Row cloneBrushRows[] = {
    {"BrushTip", nullptr},
    {"BrushTip/Shape", "'App.Constants.BrushShape.Round"},
    {"BrushTip/CustomBrush", "'None", true},
    {"BrushTip/Size", "32"},
    {"BrushTip/Hardness", "50"},
    {"BrushTip/Step", "10"},
    {"BrushTip/Density", "100"},
    {"BrushTip/Thickness", "100"},
    {"BrushTip/Rotation", "0"},
    {"BrushTip/BrushVariance", nullptr},
    {"BrushTip/BrushVariance/SizeVariance", "'App.Constants.VarianceMethod.Pressure"},
    {"BrushTip/BrushVariance/SizeJitter", "0"},
    {"BrushTip/BrushVariance/OpacityVariance", "'App.Constants.VarianceMethod.None"},
    {"BrushTip/BrushVariance/OpacityJitter", "0"},
    {"BrushTip/BrushVariance/DensityVariance", "'App.Constants.VarianceMethod.None"},
    {"BrushTip/BrushVariance/DensityJitter", "0"},
    {"BrushTip/BrushVariance/ThicknessVariance", "'App.Constants.VarianceMethod.None"},
    {"BrushTip/BrushVariance/ThicknessJitter", "0"},
    {"BrushTip/BrushVariance/RotationVariance", "'App.Constants.VarianceMethod.None"},
    {"BrushTip/BrushVariance/RotationJitter", "0"},
    {"BrushTip/BrushVariance/HueVariance", "'App.Constants.VarianceMethod.None"},
    {"BrushTip/BrushVariance/HueJitter", "0"},
    {"BrushTip/BrushVariance/SaturationVariance", "'App.Constants.VarianceMethod.None"},
    {"BrushTip/BrushVariance/SaturationJitter", "0"},
    {"BrushTip/BrushVariance/LightnessVariance", "'App.Constants.VarianceMethod.None"},
    {"BrushTip/BrushVariance/LightnessJitter", "0"},
    {"BrushTip/BrushVariance/PositionJitter", "0"},
    {"BrushTip/BrushVariance/UseScaledPositionJitter", "False"},
    {"BrushTip/BrushVariance/ImpressionsPerStep", "1"},
    {"BrushTip/BrushVariance/FadeRate", "100"},
    {"Brush", nullptr},
    {"Brush/Opacity", "100"},
    {"Brush/ContinuousPaint", "False"},
    {"Brush/BlendMode", "'App.Constants.BlendMode.Normal", true},
    {"Brush/CAMG", nullptr},
    {"Brush/CAMG/MagicWand", nullptr},
    {"Brush/CAMG/Segmentation", nullptr},
    {"Brush/CAMG/ObjectExtractor_PCA", nullptr},
    {"Aligned", "True"},
    {"SampleMerged", "True"},
    {"Source", nullptr},
    {"Source/Document", "0"},
    {"Source/StartPoint", "'(0,0)"},
    {"ForegroundMaterial", "None", true},
    {"BackgroundMaterial", "None", true},
};

constexpr Row cropRows[] = {
    {"CropRect", "'((0,0), 0, 0)"},
    {"Mode", "'App.Constants.CropMode.CustomAR"},
    {"Units", "'App.Constants.CropUnits.Inches", true},
    {"SelectedArea", "False"},
    {"PrintWidth", "-1"},
    {"PrintHeight", "-1"},
    {"CropAsNewImage", "False"},
    {"RotationAngle", "0"},
    {"AutoFit", "False"},
};

// The misspelled keys are those of the preset files.
constexpr Row straightenRows[] = {
    {"CropImage", "False"},
    {"GuidelineCenter", "'(0.5,0.5)"},
    {"GuidlineLength", "0.6"},
    {"GuidlineRotateAngle", "0"},
    {"RotateAll", "False"},
    {"RotateMode", "'App.Constants.RotateMode.Auto", true},
    {"FillmMaterial", "'None", true},
    {"ForegroundMaterial", "'None", true},
};

/// The name of the script's function, with which the file name begins, too.
QString methodOf(ToolPreset::Tool tool)
{
    // The order must be that of the enum Tool, whose value is the index.
    constexpr const char *methods[] = {"Preset_CloneBrush", "Preset_Crop", "Preset_Straighten"};
    return QLatin1String(methods[tool]);
}

QString indention(int level)
{
    return QString(4 * level, u' ');
}

/// Stores a number from a script in the form of preset files: scripts return flags as 1 or 0. Ignores nan.
void takeNumber(QString &value, const QString &given)
{
    bool isNumber = false;
    if (!std::isfinite(given.toDouble(&isNumber)) || !isNumber)
        return;
    // The present value tells whether this is a flag. If it is "False", a given "1" is stored as
    // "True"; if it is "32", the "1" is stored as it is.
    const bool isFlag = value == QLatin1String("True") || value == QLatin1String("False");
    value = !isFlag ? given : given == QLatin1String("1") ? QStringLiteral("True") : QStringLiteral("False");
}

QString quoted(QString text)
{
    // Backslashes come first, or those added for quotes and line breaks would be doubled. The text
    // it's becomes u'it\'s'.
    text.replace(u'\\', QLatin1String("\\\\")).replace(u'\'', QLatin1String("\\'")).replace(u'\n', QLatin1String("\\n")).replace(u'\r', QLatin1String("\\r"));
    return QStringLiteral("u'%1'").arg(text);
}

const QString extension = QStringLiteral(".DaxScript");

QString userFolder(const char *name)
{
    return QStandardPaths::writableLocation(QStandardPaths::DocumentsLocation) + QStringLiteral("/Tamex/Glintmark HDR/1.0/") + QLatin1String(name);
}

QString newPath(const char *folder, const QString &start, const QString &name)
{
    // A slash would turn the name into a path to another folder.
    if (name.isEmpty() || name.contains(u'/'))
        throw InvalidArgumentException(QStringLiteral("no name for a preset"));
    QDir().mkpath(userFolder(folder));
    // filesIn() finds the file by its start, and nameOf() removes this with the underscore, as in
    // "Preset_Crop_Square.DaxScript".
    return userFolder(folder) + u'/' + start + u'_' + name + extension;
}

QList<PresetFile> filesIn(const char *folder, const QString &start)
{
    QList<PresetFile> files;
    // The order puts the program's files before the user's. A folder that doesn't exist adds
    // nothing.
    for (const bool isUsers : {false, true}) {
        const QDir place(isUsers ? userFolder(folder) : programFolder().filePath(QLatin1String(folder)));
        for (const QFileInfo &file : place.entryInfoList({u'*' + extension}, QDir::Files, QDir::Name | QDir::IgnoreCase)) {
            if (file.fileName().startsWith(start))
                files.append({file.absoluteFilePath(), isUsers});
        }
    }
    return files;
}

}

ToolPreset::ToolPreset(Tool tool) : m_tool(tool)
{
    const auto add = [this](const auto &rows) {
        for (const Row &row : rows) {
            const QString value = QLatin1String(row.value);
            const bool isText = value.startsWith(u'\'');
            // "'None" loses its quote and becomes a Text, "32" stays whole as a Literal, and null
            // becomes a Dictionary with an empty text.
            m_values.push_back({QLatin1String(row.key), isText ? value.mid(1) : value, row.value ? isText ? Value::Text : Value::Literal : Value::Dictionary, row.isFixed});
        }
    };
    if (tool == CloneBrush)
        add(cloneBrushRows);
    else if (tool == Crop)
        add(cropRows);
    else
        add(straightenRows);
}

QString ToolPreset::text(const char *key) const
{
    for (const Value &value : m_values) {
        if (value.key == QLatin1String(key))
            return value.text;
    }
    // Reading an unknown key throws, whereas set() ignores one.
    throw InvalidArgumentException(QStringLiteral("unknown key"));
}

bool ToolPreset::isTrue(const char *key) const
{
    return text(key) == QLatin1String("True");
}

QList<double> ToolPreset::numbersIn(const char *key) const
{
    // The exponent belongs to the number, so "1e-05" is one number and not 1 and -5. "((10,20),
    // 100, 50)" gives 10, 20, 100 and 50.
    static const QRegularExpression number(QStringLiteral("-?[0-9.]+(e[-+]?[0-9]+)?"));
    QList<double> numbers;
    for (auto found = number.globalMatch(text(key)); found.hasNext();)
        numbers << found.next().captured().toDouble();
    return numbers;
}

void ToolPreset::set(const char *key, const QString &text)
{
    // Fixed values can be changed here, as isFixed only stops take(). A Text value is given
    // without quotes, which dictionary() adds.
    for (Value &value : m_values) {
        if (value.key == QLatin1String(key))
            value.text = text;
    }
}

void ToolPreset::take(const QJsonObject &dictionary, const QString &prefix)
{
    for (Value &value : m_values) {
        // Only direct children of the prefix pass. With "BrushTip/", this is true of
        // "BrushTip/Size", but "BrushTip/BrushVariance/SizeJitter" has a further slash and is left
        // to the recursion. The slash that ends the prefix keeps "Brush/" from matching
        // "BrushTip/Size".
        if (value.isFixed || !value.key.startsWith(prefix) || value.key.indexOf(u'/', prefix.size()) >= 0)
            continue;
        // Texts are expected as JSON strings, and literals as arrays whose first element is the
        // number as a string. With another type or a missing key, the old value stays; a missing
        // dictionary counts as empty.
        const QJsonValue given = dictionary.value(value.key.mid(prefix.size()));
        if (value.kind == Value::Dictionary)
            take(given.toObject(), value.key + u'/');
        else if (value.kind == Value::Text && given.isString())
            value.text = given.toString();
        else if (value.kind == Value::Literal && given.isArray())
            takeNumber(value.text, given.toArray().first().toString());
    }
}

QString ToolPreset::dictionary(const QString &prefix, int level) const
{
    QStringList entries;
    for (const Value &value : m_values) {
        // Selects direct children as take() does, but includes the fixed values.
        if (!value.key.startsWith(prefix) || value.key.indexOf(u'/', prefix.size()) >= 0)
            continue;
        const QString text = value.kind == Value::Dictionary ? dictionary(value.key + u'/', level + 1)
            : value.kind == Value::Text                      ? quoted(value.text)
                                                             : value.text;
        entries << QStringLiteral("'%1': ").arg(value.key.mid(prefix.size())) + text;
    }
    const QString line = u'\n' + indention(level + 1);
    // Python ignores line breaks and indentation within braces, so the level affects only the
    // looks of the script.
    return u'{' + line + entries.join(QLatin1String(", ") + line) + line + u'}';
}

QString ToolPreset::generatePresetScript(const Author &author) const
{
    const std::pair<const char *, QString> properties[] = {{"Author", author.name},
                                                           {"Copyright", author.copyright},
                                                           {"Description", author.description},
                                                           {"Host", QStringLiteral("Glintmark HDR")},
                                                           {"Host Version", QStringLiteral("17.00")}};
    QStringList lines;
    // Without quoted(), a quote or line break in the author's texts would end the string early and
    // break the script.
    for (const auto &[name, value] : properties)
        lines << indention(2) + QStringLiteral("'%1': ").arg(QLatin1String(name)) + quoted(value);
    // The second function must have the name from methodOf(), because loadParamsFromFile() calls
    // it by this name.
    return QStringLiteral("from OxrApp import *\n\ndef ScriptProperties():\n    return {\n") + lines.join(QLatin1String(",\n")) + u'\n' + indention(2)
        + QStringLiteral("}\n\ndef ") + methodOf(m_tool) + QStringLiteral("():\n    return ") + dictionary({}, 1) + QStringLiteral("\n\n");
}

void ToolPreset::saveParamsToFile(const QString &path, const Author &author) const
{
    QString problem;
    if (!SafeFile::writeSettings(path, generatePresetScript(author).toUtf8(), &problem))
        throw IOException(problem);
}

void ToolPreset::loadParamsFromFile(const QString &path, const ProgressDelegate *delegate)
{
    // The script runs before take() starts, so the values stay as they were if it throws. The
    // empty prefix selects the top-level keys.
    take(runPresetMethod(path, methodOf(m_tool), delegate), {});
}

QList<PresetFile> ToolPreset::FilterFiles(Tool tool)
{
    // The tools share this folder, so the method's name picks the files of one tool.
    return filesIn("Presets", methodOf(tool));
}

QList<PresetFile> ToolPreset::brushTips()
{
    return filesIn("Brushes", {});
}

QString ToolPreset::nameOf(const PresetFile &file)
{
    const QString name = file.name();
    // These must match methodOf() and the start in userBrushTipPath(), each with the underscore.
    // "Preset_Crop_Square" gives "Square", and a name with another start is returned whole.
    for (const char *start : {"Preset_CloneBrush_", "Preset_Crop_", "Preset_Straighten_", "BrushTip_"}) {
        if (name.startsWith(QLatin1String(start)))
            return name.mid(qsizetype(qstrlen(start)));
    }
    return name;
}

QString ToolPreset::makeAbsolutePath(Tool tool, const QString &name)
{
    return newPath("Presets", methodOf(tool), name);
}

QString ToolPreset::userBrushTipPath(const QString &name)
{
    return newPath("Brushes", QStringLiteral("BrushTip"), name);
}
