#include "ui/dialogs/crop/CropSettings.h"

#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"

#include <QDir>
#include <QFileInfo>

QString CropSettings::toString() const
{
    // Not with QString::arg(), as the name may contain a "%1"
    const auto number = [](double value) { return QString::number(value, 'g', 6); };
    return QStringList{name, number(width), number(height), number(dpi), aspect ? QStringLiteral("Aspect") : QStringLiteral("Size")}.join(u';');
}

bool CropSettings::fromString(const QString &text)
{
    const QStringList fields = text.split(u';', Qt::SkipEmptyParts);
    if (fields.size() != 5)
        return false;
    name = fields[0];
    width = fields[1].toDouble();
    height = fields[2].toDouble();
    dpi = fields[3].toFloat();
    aspect = fields[4] == QLatin1String("Aspect");
    return true;
}

bool CropSettings::settingsCompatible(const CropSettings &a, const CropSettings &b)
{
    const auto isShape = [](const CropSettings &shape) { return shape.width > 0 && shape.height > 0; };
    if (!isShape(a) || !isShape(b))
        return false;
    if (!a.aspect && !b.aspect)
        return float(a.width) == float(b.width) && float(a.height) == float(b.height);
    const float wanted = float(a.width / a.height);
    return wanted == float(b.width / b.height) || wanted == float(b.height / b.width);
}

static QString presetsFile()
{
    return globals->userHome + QStringLiteral("/locale/") + Globals::nameForLanguage(globals->language) + QStringLiteral("/cropsize.txt");
}

QList<CropSettings> CropPresets::load()
{
    QList<CropSettings> presets;
    QFile file(presetsFile());
    if (!file.open(QIODevice::ReadOnly))
        return presets;
    for (const QString &line : QString::fromUtf8(file.readAll()).split(u'\n', Qt::SkipEmptyParts)) {
        CropSettings preset;
        if (preset.fromString(line.trimmed()))
            presets += preset;
        else if (!line.trimmed().isEmpty())
            qWarning("Error parsing line \"%s\" in cropsize.txt", qUtf8Printable(line));
    }
    return presets;
}

bool CropPresets::save(const QList<CropSettings> &presets)
{
    QString lines;
    for (const CropSettings &preset : presets)
        lines += preset.toString() + u'\n';
    const QString file = presetsFile();
    const bool isSaved = QDir().mkpath(QFileInfo(file).path()) && SafeFile::writeSettings(file, lines.toUtf8());
    if (isSaved)
        emit instance().saved();
    return isSaved;
}

CropPresets &CropPresets::instance()
{
    static CropPresets presets;
    return presets;
}
