#include "images/output/OutputMetadata.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/ExifAsset.h"
#include "color/profiles/ICCManager.h"
#include "core/xmp/XmpPacket.h"
#include "images/output/OutputAsset.h"
#include "metadata/write/ProgramName.h"
#include "options/values/LanguageTag.h"
#include "options/xmp/StandardMetadata.h"
#include "options/xmp/XmpNamespaces.h"
#include "settings/store/SettingsAsset.h"

/// Replaces the file's metadata with those of the version. The version started with the file's keywords and categories.
/// If it lacks any of them now, the user has removed them.
static void copyWords(const OptionList &version, ExifList &fields)
{
    const QString ofFile = fields.get(ExifFields::subject);
    fields.clear(ExifFields::SupplementalCategory);
    fields.copyMetaData(&version);
    if (version.get(Options::keywordlist).isEmpty() && fields.get(ExifFields::subject) == ofFile)
        fields.clear(ExifFields::subject);
}

OutputMetadata::OutputMetadata(const OutputAsset &output, QSize size, Format format)
{
    const EmbeddedInfo &embed = output.embed;
    if (const std::shared_ptr<const Settings> settings = output.settingsAsset ? output.settingsAsset->settings() : nullptr)
        if (const SettingsLayer *layer = settings->mainLayer())
            options = layer->options;
    if (const std::shared_ptr<const ExifList> master = output.exifAsset ? output.exifAsset->exifList() : nullptr) {
        fields = *master;
        fields->set(ExifFields::imageWidth, size.width());
        fields->set(ExifFields::imageLength, size.height());
        const AssetPtr<ImageMasterAsset> photo = output.exifAsset->imageMaster();
        fields->set(ExifFields::software, photo ? programName(photo->filePathName(), output.fileName) : programName());
        fields->clear(ExifFields::CFAPattern);
        fields->clear(ExifFields::CFAPatternValues);
        fields->clear(ExifFields::CFAPatternRows);
        fields->clear(ExifFields::CFAPatternColumns);
        if (embed.dpi) {
            for (const ExifRational<> &resolution : {ExifFields::xResolution, ExifFields::yResolution}) {
                fields->set(resolution, embed.dpi);
                fields->set(resolution.exact, QString::number(embed.dpi) + QLatin1String("/1"));
            }
            fields->set(ExifFields::resolutionUnit, 2);
        }
        if (options)
            copyWords(*options, *fields);
    }

    const bool isManaged = !embed.profilePath.isEmpty() || (options && options->get(Options::colormode) != 0);
    if (embed.profile && isManaged) {
        const BString name = embed.profilePath.isEmpty() ? BString(ICCManager::linearProfile) : BString(embed.profilePath);
        if (const QSharedPointer<ICCProfile> found = ICCManager::instance()->getProfile(name))
            profile = found->data();
    }
    fillDirectory(embed, size, format, output.hiddenName);
    if (fields && (options || format == Jpeg) && embed.xmp)
        xmp = makeXmp();
    if (fields && options && embed.iptc)
        iptc = fields->encodeIPTC();
}

static bool isSrgb(const BString &profileName)
{
    if (profileName.isEmpty())
        return false;
    const QSharedPointer<ICCProfile> profile = ICCManager::instance()->getProfile(profileName), srgb = ICCManager::instance()->getProfile("srgb.icm");
    return profile && srgb && profile->data() == srgb->data();
}

/// Returns the entries about the pixels of a file that a valid EXIF directory must have.
static TiffWriter describePixels(const EmbeddedInfo &embed, QSize size, OutputMetadata::Format format)
{
    constexpr quint16 components = 37121, flashpixVersion = 40960, colorSpace = 40961, width = 40962, height = 40963;
    constexpr quint16 srgb = 1, byProfile = 0xFFFF;
    TiffWriter exif;
    exif.setBytes(flashpixVersion, "0100");
    exif.setShorts(colorSpace, {isSrgb(embed.profilePath) ? srgb : byProfile});
    if (format == OutputMetadata::Jpeg) {
        exif.setBytes(components, QByteArray("\1\2\3\0", 4)); // Y, Cb, Cr
        exif.setLongs(width, {quint32(size.width())});
        exif.setLongs(height, {quint32(size.height())});
    }
    return exif;
}

void OutputMetadata::fillDirectory(const EmbeddedInfo &embed, QSize size, Format format, const QString &hiddenName)
{
    constexpr quint16 make = 271, model = 272, xResolution = 282, yResolution = 283, resolutionUnit = 296, software = 305,
                      chromaPositioning = 531, copyright = 33432;
    if (embed.dpi) {
        directory.setRationals(xResolution, {{embed.dpi, 1}});
        directory.setRationals(yResolution, {{embed.dpi, 1}});
        directory.setShorts(resolutionUnit, {2}); // inches
    }
    if (embed.programName)
        directory.setText(software, (fields ? fields->get(ExifFields::software) : programName()).toUtf8(), sizeNote() + hiddenName.toLatin1() + '\n');
    if (fields && embed.exif) {
        if (format == Jpeg) {
            directory.setShorts(chromaPositioning, {1}); // centred
        } else { // both are written even if the camera is unknown
            directory.setText(make, fields->get(ExifFields::make).toUtf8());
            directory.setText(model, fields->get(ExifFields::model).toUtf8());
        }
        if (options || format == Jpeg)
            fields->outputExifIFD(directory, describePixels(embed, size, format));
    }
    // The fields contain the user's copyright notice, or else that of the camera.
    const QString rights = fields && embed.exif ? fields->get(ExifFields::copyright)
                         : options              ? withoutLanguageTag(options->get(Options::rights))
                                                : QString();
    if (embed.copyright && !rights.simplified().isEmpty())
        directory.setText(copyright, rights.toUtf8());
}

QByteArray OutputMetadata::makeXmp() const
{
    try {
        const XmpPacket::Turn turn;
        registerXMP();
        XmpPacket packet;
        fields->encodeStandardXMP(packet);
        if (options)
            encodeStandardXMP(*options, packet);
        return packet.serialize();
    } catch (const XmpError &error) {
        qWarning() << "An output file gets no XMP:" << error.id() << error.what();
        return {};
    }
}
