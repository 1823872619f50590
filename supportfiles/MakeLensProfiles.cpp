// Writes the lens profiles that come with the program into a folder, from the XML files of Lensfun's database.
#include "lens/CameraNames.h"

#include <QDir>
#include <QHash>
#include <QRegularExpression>
#include <QSaveFile>
#include <QSet>
#include <QXmlStreamReader>

#include <cmath>
#include <cstdio>

namespace {

/// Cameras and lenses have the same form.
struct Entry
{
    bool isLens = false;
    QString maker, model, englishModel;
    QStringList mounts;
    double cropFactor = 1;
    QStringList calibration;
};

struct Database
{
    QList<Entry> entries;
    QHash<QString, QStringList> fitting; ///< the mounts whose lenses fit another
};

void readMount(QXmlStreamReader &xml, Database &database)
{
    QString name;
    while (xml.readNextStartElement()) {
        const QStringView element = xml.name();
        if (element == u"name" && name.isEmpty())
            name = xml.readElementText();
        else if (element == u"compat")
            database.fitting[name] += xml.readElementText();
        else
            xml.skipCurrentElement();
    }
}

/// One line of a lens profile. Other models of distortion can't be told by its numbers.
void readCalibration(QXmlStreamReader &xml, QStringList &lines)
{
    while (xml.readNextStartElement()) {
        const QXmlStreamAttributes values = xml.attributes();
        const auto value = [&values](const char *name) { return values.value(QLatin1String(name)).toString(); };
        if (xml.name() == u"distortion" && value("model") == u"ptlens") {
            const auto orZero = [&value](const char *name) { return value(name).isEmpty() ? QStringLiteral("0") : value(name); };
            lines += QStringList{value("focal"), orZero("a"), orZero("b"), orZero("c")}.join(u' ');
        } else if (xml.name() == u"distortion" && value("model") == u"poly3") {
            lines += value("focal") + QLatin1String(" 0 ") + value("k1") + QLatin1String(" 0");
        }
        xml.skipCurrentElement();
    }
}

Entry readEntry(QXmlStreamReader &xml)
{
    Entry entry;
    entry.isLens = xml.name() == u"lens";
    while (xml.readNextStartElement()) {
        const QStringView element = xml.name();
        const QString language = xml.attributes().value(QLatin1String("lang")).toString();
        if (element == u"maker" && language.isEmpty())
            entry.maker = xml.readElementText();
        else if (element == u"model" && language.isEmpty())
            entry.model = xml.readElementText();
        else if (element == u"model" && language == u"en")
            entry.englishModel = xml.readElementText();
        else if (element == u"mount")
            entry.mounts += xml.readElementText();
        else if (element == u"cropfactor")
            entry.cropFactor = xml.readElementText().toDouble();
        else if (element == u"calibration")
            readCalibration(xml, entry.calibration);
        else
            xml.skipCurrentElement();
    }
    return entry;
}

bool readFile(const QString &path, Database &database)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly))
        return false;
    QXmlStreamReader xml(&file);
    xml.readNextStartElement();
    while (xml.readNextStartElement()) {
        if (xml.name() == u"mount")
            readMount(xml, database);
        else if (xml.name() == u"camera" || xml.name() == u"lens")
            database.entries += readEntry(xml);
        else
            xml.skipCurrentElement();
    }
    return !xml.hasError();
}

/// The program finds a maker's lens numbers by these names.
QString groupOf(const QString &mount)
{
    static const QHash<QString, QString> special{{"Micro 4/3 System", "micro43"}, {"4/3 System", "olympus43"},
                                                 {"Sony E", "sonyemount"}, {"Sony Alpha", "minoltaalpha"}};
    QString plain = mount.toLower();
    plain.removeIf([](QChar c) { return !c.isLetterOrNumber(); });
    return special.value(mount, plain);
}

/// Measured values differ a little between cameras of one size.
QString multiplierOf(const Entry &entry)
{
    return QString::number(std::round(entry.cropFactor * 10) / 10);
}

QString cameraBlock(const Entry &camera, const Database &database, QSet<QString> &done)
{
    QString make = camera.maker, model = camera.model;
    const CameraName *name = cameraNamed((make + model).toStdString());
    if (name && !name->menuMake.empty()) {
        make = QString::fromStdString(std::string(name->menuMake));
        model = QString::fromStdString(std::string(name->menuModel));
    }
    if (done.contains(make + u'|' + model)) // under the name of another continent
        return {};
    done += make + u'|' + model;
    QString block = QStringLiteral("begin camera\nmenu_make: %1\nmenu_model: %2\nmultiplier: %3\n").arg(make, model, multiplierOf(camera));
    const QString mount = camera.mounts.value(0);
    for (const QString &fitting : QStringList(mount) + database.fitting.value(mount)) {
        if (fitting != u"Generic")
            block += QStringLiteral("group: %1\n").arg(groupOf(fitting));
    }
    return block + QLatin1String("end\n\n");
}

QString lensBlocks(const Entry &lens)
{
    static const QRegularExpression aperture(QStringLiteral("\\b(?:f/?|1:)(\\d+(?:[.,]\\d+)?)"), QRegularExpression::CaseInsensitiveOption);
    QString name = lens.model; // of lenses that can't be changed, it is that of a camera
    if (lens.englishModel.startsWith(QLatin1String("fixed lens")))
        name = QLatin1String("Standard") + lens.englishModel.mid(10);
    else if (const qsizetype fixed = lens.model.indexOf(QLatin1String("(Standard)")); fixed >= 0)
        name = QLatin1String("Standard") + lens.model.mid(fixed + 10);
    QString blocks;
    for (const QString &mount : lens.mounts) {
        blocks += QStringLiteral("begin lens\nmenu_lens: %1\ngroup: %2\nmultiplier: %3\n").arg(name, groupOf(mount), multiplierOf(lens));
        if (const auto match = aperture.match(lens.model); match.hasMatch())
            blocks += QStringLiteral("aperture: %1\n").arg(match.captured(1).replace(u',', u'.'));
        for (const QString &line : lens.calibration)
            blocks += QStringLiteral("cal_abc: %1\n").arg(line);
        blocks += QLatin1String("end\n\n");
    }
    return blocks;
}

bool write(const QString &path, const QString &text)
{
    QSaveFile file(path);
    return file.open(QIODevice::WriteOnly) && file.write(text.toLatin1()) >= 0 && file.commit();
}

}

int main(int argc, char **argv)
{
    if (argc != 3) {
        std::fprintf(stderr, "Usage: %s database folder\n", argv[0]);
        return 2;
    }
    const QDir source(QString::fromLocal8Bit(argv[1])), folder(QString::fromLocal8Bit(argv[2]));
    Database database;
    for (const QString &name : source.entryList({QStringLiteral("*.xml")}, QDir::Files, QDir::Name)) {
        if (!readFile(source.filePath(name), database)) {
            std::fprintf(stderr, "Can't read %s\n", qPrintable(source.filePath(name)));
            return 1;
        }
    }
    if (database.entries.isEmpty()) {
        std::fprintf(stderr, "No lens profiles in %s: install the packages of packages.txt\n", argv[1]);
        return 1;
    }

    const QString licence = QStringLiteral("# From the lens database of Lensfun, under the licence CC BY-SA 3.0\n\n");
    QString cameras = licence, lenses = licence;
    QSet<QString> done;
    for (const Entry &entry : std::as_const(database.entries)) {
        if (!entry.isLens)
            cameras += cameraBlock(entry, database, done);
        else if (!entry.calibration.isEmpty())
            lenses += lensBlocks(entry);
    }
    const bool written = write(folder.filePath(QStringLiteral("cameras.txt")), cameras)
        && write(folder.filePath(QStringLiteral("lenses.txt")), lenses)
        && write(folder.filePath(QStringLiteral("profile.txt")), QStringLiteral("file: cameras.txt\nfile: lenses.txt\n"));
    if (!written)
        std::fprintf(stderr, "Can't write to %s\n", argv[2]);
    return written ? 0 : 1;
}
