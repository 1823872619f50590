/*
 * Converts regions to and from named fields and draws their masks into an alpha image. Row texts
 * and XMP both go through fields() and readFields(), which handle the common values and leave the
 * rest to writeShape() and readShape() of the type. For masks, joinMask() finds the pixels
 * concerned and joinMaskIn() combines them row by row.
 */
#include "settings/model/SettingsRegion.h"

#include "core/image/BImage.h"
#include "core/xmp/XmpPacket.h"
#include "options/values/ValueText.h"
#include "settings/model/JoiningKernels.h"
#include "settings/model/MaskJoining.h"

#include <QTransform>

#include <cmath>

static constexpr int regionFormatVersion = 1;

std::optional<QString> RegionFields::find(const char *name) const
{
    for (const auto &[field, value] : *this) {
        if (field == QLatin1String(name))
            return value;
    }
    return std::nullopt;
}

// `otherwise` stands in only for a missing field. Text that isn't a number gives 0.
int RegionFields::number(const char *name, int otherwise) const
{
    const std::optional<QString> text = find(name);
    return text ? text->toInt() : otherwise;
}

// The determinant is the factor for areas, so its root is the mean factor for lengths: scaling by
// 2 and 8 gives 16, and a length of 10 becomes 40. Mirroring makes it negative, hence std::abs().
int SettingsRegion::transformedLength(int length, const QTransform &transform)
{
    return qRound(length * std::sqrt(std::abs(transform.determinant())));
}

RegionFields SettingsRegion::fields() const
{
    RegionFields fields;
    fields.add("regionVersion", regionFormatVersion);
    fields.add("type", regionText());
    fields.add("regionid", id);
    fields.add("regionpos", position);
    fields.add("name", m_name);
    fields.add("enabled", m_enabled);
    fields.add("blendMode", int(m_blendMode));
    writeShape(fields);
    return fields;
}

void SettingsRegion::readFields(const RegionFields &fields)
{
    id = fields.number("regionid", id);
    position = qBound(-1, fields.number("regionpos", position), 1 << 20); // leaves numbers for regions behind it
    const std::optional<QString> name = fields.find("name");
    // The substitute name contains the position, which therefore has to be read first.
    m_name = name ? BString(*name) : BString(genericName() + QLatin1Char(' ') + QString::number(position));
    if (const std::optional<QString> enabled = fields.find("enabled"))
        m_enabled = boolFromText(*enabled);
    // Clone regions are always additive, and so is a region with an unknown mode.
    m_blendMode = !clones() && fields.number("blendMode", Additive) == Subtractive ? Subtractive : Additive;
    readShape(fields);
}

// In rows, a region is stored as "name=value;name=value". The characters "%" and ";" in values are encoded as in URLs.
QString SettingsRegion::toString() const
{
    QString text;
    for (auto [name, value] : fields()) {
        // "%" has to come first, or the "%" of a new "%3B" would be encoded again. "a;b%" becomes
        // "a%3Bb%25".
        value.replace(u'%', QLatin1String("%25")).replace(u';', QLatin1String("%3B"));
        text += name + u'=' + value + u';';
    }
    return text;
}

void SettingsRegion::fromString(const QString &text)
{
    RegionFields fields;
    for (const QString &field : text.split(u';', Qt::SkipEmptyParts)) {
        // Only the first "=" separates, so values may contain more of them.
        const qsizetype equals = field.indexOf(u'=');
        QString value = field.mid(equals + 1);
        // The reverse order of toString(): "%253B" must become "%3B" and not ";".
        value.replace(QLatin1String("%3B"), QLatin1String(";")).replace(QLatin1String("%25"), QLatin1String("%"));
        fields.emplaceBack(field.left(equals), value);
    }
    readFields(fields);
}

bool SettingsRegion::saveXMP(XmpPacket &packet, const QByteArray &path, const QByteArray &ns) const
try {
    // An error midway leaves the fields written so far in the packet.
    for (const auto &[name, value] : fields())
        packet.set(ns, path + "zreg:" + name.toLatin1(), value);
    return true;
} catch (const XmpError &error) {
    qDebug() << "SettingsRegion::saveXMP:  XMP Error:" << error.id() << "," << error.what();
    return false;
}

bool SettingsRegion::loadXMP(const XmpPacket &packet, const QByteArray &path, const QByteArray &ns)
try {
    RegionFields fields;
    for (const XmpPacket::Node &node : packet.children(ns, path.chopped(1))) {
        const QByteArray name = node.path.mid(node.path.lastIndexOf(':') + 1);
        fields.emplaceBack(QString::fromLatin1(name), node.value);
    }
    readFields(fields);
    // The values found have been taken over even if this returns false.
    return fields.find("regionid") && fields.find("regionpos");
} catch (const XmpError &error) {
    qDebug() << "SettingsRegion::loadXMP:  XMP Error:" << error.id() << "," << error.what();
    return false;
}

void SettingsRegion::joinMask(BImage &alpha, const QTransform &toAlpha, const MaskReader &read, double opacity, bool invert) const
{
    // Only the part that the mask can change, in pixels of the image with its padding
    const QRect whole(-alpha.pad, -alpha.padLines, alpha.width + 2 * alpha.pad, alpha.height + 2 * alpha.padLines);
    // Rounded outwards and cut to the buffer, so that no row is written outside of it. Without an
    // overlap the rectangle is empty and nothing is drawn.
    const QRect reached = toAlpha.mapRect(maskBounds()).toAlignedRect() & whole;
    // Subtracting and inverting cancel each other out: a subtractive region in an inverted image
    // adds.
    joinMaskIn(reached, alpha, toAlpha.inverted(), read, opacity, (m_blendMode == Subtractive) != invert);
}

void joinMaskIn(const QRect &part, BImage &alpha, const QTransform &toPicture, const SettingsRegion::MaskReader &read, double opacity, bool takesAway)
{
    const double full = 65535 * qBound(0.0, opacity, 1.0);
    std::vector<quint16> mask(size_t(std::max(part.width(), 0)));
    // One step serves for all rows, which requires a transform without perspective.
    const QPointF step = toPicture.map(QPointF(1, 0)) - toPicture.map(QPointF(0, 0));
    for (int y = part.top(); y <= part.bottom(); ++y) {
        // Half a pixel is added to sample at pixel centres.
        read(toPicture.map(QPointF(part.left() + 0.5, y + 0.5)), step, part.width(), mask.data());
        // rowBytes counts bytes but origin16 points to 16-bit values, hence the division by 2. `y`
        // and part.left() are negative in the padding.
        joinMaskRow(alpha.origin16 + y * qsizetype(alpha.rowBytes / 2) + part.left(), mask.data(), part.width(), full, takesAway);
    }
}
