// Reads the text files of the lens database.
#include "lens/LensDB.h"

#include <QFile>

#include <cmath>

namespace {

constexpr qsizetype longestLine = 254;

QString readLine(QFile &file)
{
    return QString::fromLatin1(file.readLine(longestLine));
}

/// Removes the next text between separators from the line, and returns it. Empty if there is none.
QStringView takeField(QStringView &line, QStringView separators)
{
    const auto isSeparator = [separators](QChar c) { return separators.contains(c); };
    const auto begin = std::ranges::find_if_not(line, isSeparator);
    const auto end = std::find_if(begin, line.end(), isSeparator);
    const QStringView field(begin, end);
    line = QStringView(end == line.end() ? end : end + 1, line.end());
    return field;
}

/// Returns the number in a text, or `otherwise` if it isn't a finite number.
float numberFrom(QStringView text, float otherwise)
{
    bool isNumber = false;
    const float number = text.trimmed().toFloat(&isNumber);
    return isNumber && std::isfinite(number) ? number : otherwise;
}

float factorFrom(QStringView text)
{
    const float factor = numberFrom(text, 1);
    return factor > 0 ? factor : 1;
}

void addCalibration(LensNode_tag &lens, QStringView text)
{
    const QStringList numbers = text.toString().simplified().split(u' ');
    if (numbers.size() < 4)
        return;
    const auto number = [&numbers](int i) { return numberFrom(numbers[i], NAN); };
    const Coefficients_tag point{number(0), number(1), number(2), number(3)};
    if (std::isnan(point.focal + point.a + point.b + point.c))
        return;
    lens.minFocal = std::min(lens.minFocal, point.focal);
    lens.maxFocal = std::max(lens.maxFocal, point.focal);
    lens.coefficients += point;
}

/// A line of a block: a key, and a value that ends before one of these characters.
template<class Node> struct Key
{
    QStringView name;
    QStringView valueEnds;
    void (*take)(Node &node, QStringView value);
};

const Key<LensNode_tag> lensKeys[] = {
    {u"skip", u":\t\n", [](LensNode_tag &lens, QStringView value) { lens.skip = strMatches(value, u"true"); }},
    {u"group", u":\t\n", [](LensNode_tag &lens, QStringView value) { lens.group = value.trimmed().toString(); }},
    {u"multiplier", u": \t\n", [](LensNode_tag &lens, QStringView value) { lens.multiplier = factorFrom(value); }},
    {u"menu_lens", u"\n", [](LensNode_tag &lens, QStringView value) {
         if (const QStringView name = value.trimmed(); !name.isEmpty())
             lens.menuLens = name.toString();
     }},
    {u"converter_factor", u": \t\n", [](LensNode_tag &lens, QStringView value) { lens.converterFactor = factorFrom(value); }},
    {u"converter_detected", u": \t\n",
     [](LensNode_tag &lens, QStringView value) { lens.converterDetected = value.trimmed().toInt(nullptr, 0); }},
    {u"cal_abc", u":", addCalibration},
    {u"aperture", u": \t\n", [](LensNode_tag &lens, QStringView value) { lens.aperture = numberFrom(value, 0); }},
    {u"calibrated", u":\t\n", [](LensNode_tag &lens, QStringView value) { lens.calibrated = strMatches(value, u"true"); }},
};

const Key<CameraNode_tag> cameraKeys[] = {
    {u"skip", u":\t\n", [](CameraNode_tag &camera, QStringView value) { camera.skip = strMatches(value, u"true"); }},
    {u"group", u":", [](CameraNode_tag &camera, QStringView value) { camera.groups += value.trimmed().toString(); }},
    {u"multiplier", u":", [](CameraNode_tag &camera, QStringView value) { camera.multiplier = factorFrom(value); }},
    {u"menu_make", u":", [](CameraNode_tag &camera, QStringView value) { camera.menuMake = value.trimmed().toString(); }},
    {u"menu_model", u"\n", [](CameraNode_tag &camera, QStringView value) { camera.menuModel = value.trimmed().toString(); }},
};

/// Reads a block up to its "end". No value if the file ends before.
template<class Node, size_t Count> std::optional<Node> readBlock(QFile &file, const Key<Node> (&keys)[Count])
{
    Node node;
    while (!file.atEnd()) {
        const QString line = readLine(file);
        QStringView rest = line;
        const QStringView name = takeField(rest, u"\t\n:");
        if (strMatches(name, u"end"))
            return node;
        const auto key = std::ranges::find_if(keys, [name](const auto &known) { return strMatches(known.name, name); });
        if (key == std::end(keys))
            continue;
        if (const QStringView value = takeField(rest, key->valueEnds); !value.isEmpty())
            key->take(node, value);
    }
    return std::nullopt;
}

struct IdTable
{
    const char *file;
    const char *maker;
};
constexpr IdTable idTables[LensDB::MakerCount] = {
    {"profile_canonlenstable.txt", "canon"},         {"profile_nikonlenstable.txt", "nikon"},
    {"profile_pentaxlenstable.txt", "pentax"},       {"profile_minoltalenstable.txt", "minolta"},
    {"profile_olympuslenstable.txt", "olympus"},     {"profile_panasoniclenstable.txt", "panasonic"},
    {"profile_sonyemountlenstable.txt", "SonyEMountMap"},
};

}

bool LensDB::LoadLensProfiles(const QString &folder)
{
    QFile list(folder + QLatin1String("profile.txt"));
    if (!list.open(QIODevice::ReadOnly)) {
        qWarning("LensDB - Problems opening %s", qPrintable(list.fileName()));
        return false;
    }
    LoadLensIDMap(folder);
    while (!list.atEnd()) {
        const QString line = readLine(list);
        QStringView rest = line;
        if (!strMatches(takeField(rest, u"\t\n:"), u"file"))
            continue;
        if (const QStringView name = takeField(rest, u" \t\n\r"); !name.isEmpty())
            readProfiles(folder + name.toString());
    }
    findLensesOfCameras();
    return true;
}

void LensDB::readProfiles(const QString &path)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly)) {
        qWarning("LensDB : Problems opening file %s", qPrintable(path));
        return;
    }
    while (!file.atEnd()) {
        const QString line = readLine(file);
        if (line.contains(u'#'))
            continue;
        QStringView rest = line;
        const QStringView key = takeField(rest, u"\t\n:");
        if (strMatches(key, u"begin lens")) {
            if (const auto lens = readBlock(file, lensKeys); lens && !insertLens(*lens))
                qWarning("LensDB - inserting lens failed");
        } else if (strMatches(key, u"begin camera")) {
            if (const auto camera = readBlock(file, cameraKeys); camera && !insertCamera(*camera)) {
                qWarning("LensDB  inserting camera %s %s failed", qPrintable(camera->menuMake), qPrintable(camera->menuModel));
            }
        }
    }
}

void LensDB::LoadLensIDMap(const QString &folder)
{
    for (size_t maker = 0; maker < MakerCount; ++maker) {
        QFile file(folder + QLatin1String(idTables[maker].file));
        if (!file.open(QIODevice::ReadOnly))
            continue;
        while (!file.atEnd()) {
            QString line = QString::fromLatin1(file.readLine());
            if (line.endsWith(u'\n'))
                line.chop(1);
            const qsizetype bar = line.indexOf(u'|');
            if (bar >= 0 && !m_lensIds[maker].emplace(line.left(bar), line.mid(bar + 1)).second)
                qWarning("duplicate %s lens table id %s", idTables[maker].maker, qPrintable(line.left(bar)));
        }
    }
}
