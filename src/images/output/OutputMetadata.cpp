#include "images/output/OutputMetadata.h"

#include "Asset/source/ExifAsset.h"
#include "ICCManager/ICCManager.h"
#include "core/xmp/XmpPacket.h"
#include "images/output/OutputAsset.h"
#include "options/texts/LanguageTag.h"
#include "options/xmp/XmpNamespaces.h"
#include "settings/store/SettingsAsset.h"

#include <QCoreApplication>

static QString programName() { return QStringLiteral("Glintmark Pro ") + QCoreApplication::applicationVersion(); }

OutputMetadata::OutputMetadata(const OutputAsset &output, QSize size)
{
    if (const std::shared_ptr<const Settings> settings = output.settingsAsset ? output.settingsAsset->settings() : nullptr)
        if (const SettingsLayer *layer = settings->mainLayer())
            options = layer->options;
    if (const std::shared_ptr<const ExifList> master = output.exifAsset ? output.exifAsset->exifList() : nullptr) {
        fields = *master;
        fields->setInt(QStringLiteral("TIFFTAG_IMAGEWIDTH"), 0, size.width());
        fields->setInt(QStringLiteral("TIFFTAG_IMAGELENGTH"), 0, size.height());
        fields->setString(QStringLiteral("TIFFTAG_SOFTWARE"), 0, programName());
        for (const char *mosaic : {"CFAPattern", "CFAPatternValues", "CFAPatternRows", "CFAPatternColumns"})
            fields->clear(fields->idFromName(QLatin1String(mosaic), 0), 0);
        if (output.dpi) {
            for (const char *resolution : {"TIFFTAG_XRESOLUTION", "TIFFTAG_YRESOLUTION"}) {
                fields->setDouble(QLatin1String(resolution), 0, output.dpi);
                fields->setString(QLatin1String(resolution) + QLatin1String("RAT"), 0, QString::number(output.dpi) + QLatin1String("/1"));
            }
            fields->setInt(QStringLiteral("TIFFTAG_RESOLUTIONUNIT"), 0, 2);
        }
        if (options)
            fields->copyMetaData(&*options);
    }

    const bool isManaged = !output.outputProfilePath.isEmpty() || (options && options->getInt(QStringLiteral("colormode")) != 0);
    if (output.embedProfile && isManaged) {
        const BString name = output.outputProfilePath.isEmpty() ? BString(ICCManager::linearProfile) : output.outputProfilePath;
        if (const QSharedPointer<ICCProfile> found = ICCManager::instance()->getProfile(name))
            profile = found->data();
    }
    fillDirectory(output);
    if (fields && output.embedXmp)
        xmp = makeXmp();
    if (fields && options && output.embedIptc)
        iptc = fields->encodeIPTC();
}

void OutputMetadata::fillDirectory(const OutputAsset &output)
{
    constexpr quint16 make = 271, model = 272, xResolution = 282, yResolution = 283, resolutionUnit = 296, copyright = 33432;
    if (output.dpi) {
        directory.setRationals(xResolution, {{output.dpi, 1}});
        directory.setRationals(yResolution, {{output.dpi, 1}});
        directory.setShorts(resolutionUnit, {2}); // inches
    }
    if (fields && output.embedExif) {
        for (const auto &[tag, name] : {std::pair(make, "TIFFTAG_MAKE"), std::pair(model, "TIFFTAG_MODEL")})
            if (const QString text = fields->getString(QLatin1String(name)); !text.isEmpty())
                directory.setText(tag, text.toLatin1());
        fields->outputExifIFD(directory);
    }
    if (options && output.embedCopyright)
        if (const QString rights = withoutLanguageTag(options->getString(QStringLiteral("rights"))); !rights.simplified().isEmpty())
            directory.setText(copyright, rights.toLatin1());
}

QByteArray OutputMetadata::makeXmp() const
{
    try {
        const XmpPacket::Turn turn;
        registerXMP();
        XmpPacket packet;
        fields->encodeStandardXMP(packet);
        if (options)
            options->encodeStandardXMP(packet);
        return packet.serialize();
    } catch (const XmpError &error) {
        qWarning() << "An output file gets no XMP:" << error.id() << error.what();
        return {};
    }
}
