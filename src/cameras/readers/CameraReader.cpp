#include "cameras/readers/CameraReader.h"

#include "cameras/LensFacts.h"
#include "cameras/ReducedJpeg.h"
#include "color/ColorTemperature.h"
#include "core/files/FileUtils.h"
#include "core/tiff/Tiffer.h"
#include "metadata/ExifList.h"
#include "options/keys/WhiteType.h"

#include <QCryptographicHash>
#include <QFile>
#include <QRegularExpression>
#include <QScopeGuard>

#include <bit>

CameraReader::CameraReader(const BString &path) : m_fileName(path) {}

CameraReader::~CameraReader() = default;

// --- Metadata

std::unique_ptr<ExifList> CameraReader::readExif()
{
    const auto closing = qScopeGuard([this] { closeFile(); });
    if (takeFacts(nullptr) != 0)
        return nullptr;
    auto list = std::make_unique<ExifList>();
    const std::unique_ptr<QIODevice> file = openFile();
    if (const qint64 position = file ? metadataPosition(*file) : -1; position >= 0)
        loadMetadata(Tiffer(file.get(), position), *list);
    completeMetadata(*list);
    takeFacts(list.get());
    list->takeLensOfPacket(xmpPacket);
    return list;
}

void CameraReader::loadMetadata(const Tiffer &stream, ExifList &list)
{
    list.loadExif(stream);
    const LensFacts lens = LensFacts::read(stream);
    if (!lens.name.isEmpty() && !list.contains(ExifFields::lens))
        list.set(ExifFields::lens, lens.name);
    if (!lens.id.isEmpty())
        list.set(ExifFields::lensId, lens.id);
    if (lens.longestFocal > 0) {
        list.set(ExifFields::focalMin, lens.shortestFocal);
        list.set(ExifFields::focalMax, lens.longestFocal);
    }
}

int CameraReader::parseMaker(ExifList *list)
{
    const auto closing = qScopeGuard([this] { closeFile(); });
    return takeFacts(list);
}

int CameraReader::takeFacts(ExifList *list)
{
    if (!m_facts) {
        auto facts = std::make_unique<ExifList>();
        m_problem.clear();
        if (!learn(*facts)) {
            qWarning().noquote() << m_fileName + u':' << m_problem;
            return -1;
        }
        m_facts = std::move(facts);
    }
    if (list)
        list->update(m_facts.get(), false);
    return 0;
}

bool CameraReader::buildMakeAndModelString(const ExifList *list)
{
    static const QRegularExpression separators(QStringLiteral("[^\\p{L}\\p{M}\\p{N}_]+"));
    const auto text = [&](const ExifField<QString> &field) { return list->get(field).simplified(); };
    if (!list->contains(ExifFields::make) || !list->contains(ExifFields::model))
        return false;
    m_make = text(ExifFields::make);
    m_model = text(ExifFields::model);
    m_noiseName = QString(m_make).replace(separators, QStringLiteral("_")) + u'_'
        + QString(m_model).replace(separators, QStringLiteral("_"));
    m_software = text(ExifFields::software);
    return list->contains(ExifFields::software);
}

void CameraReader::setupFromExif(const ExifList *list)
{
    if (m_isSetUp || !list)
        return;
    buildMakeAndModelString(list);
    if (const int speed = list->get(ExifFields::iso); speed > 0)
        iso = speed;
    calcTemp(asShotRed, asShotGreen, asShotBlue, &temperature, &tint);
    orientation = list->get(ExifFields::orientation);
    if (orientation < 1 || orientation > 8)
        orientation = 1;

    lensGuess.make = m_make;
    lensGuess.model = m_model;
    lensGuess.focalLength = float(list->get(ExifFields::focalLength));
    lensGuess.minFocalLength = float(list->get(ExifFields::focalMin));
    lensGuess.maxFocalLength = float(list->get(ExifFields::focalMax));
    lensGuess.aperture = float(list->get(ExifFields::aperture));
    m_isSetUp = true;
}

QString CameraReader::pixelCheck() const
{
    constexpr qint64 enough = 16384;
    constexpr qsizetype telling = 256;
    // From about the middle, as many pictures begin with the same sky. Not exactly from there, as it would move if the
    // data behind the pixels changed. Uniform parts, such as the margin of a scan, also exist in other pictures. In
    // this case, the next part is half as far from the beginning, until one contains enough detail
    for (size_t i = m_pixelParts.size(); i > 0;) {
        const auto [offset, length] = m_pixelParts[i /= 2];
        for (qint64 start = length > 2 * enough ? qint64(std::bit_floor(quint64(length) / 2)) : 0;; start /= 2) {
            const QByteArray part = readFilePart(offset + start, std::min(enough, length - start));
            if (qCompress(part).size() >= telling)
                return QString::fromLatin1(QCryptographicHash::hash(part, QCryptographicHash::Md5).toHex());
            if (start < enough)
                break;
        }
    }
    return {};
}

bool CameraReader::hasPixelsOf(const CameraReader &original) const
{
    constexpr qint64 atOnce = 1 << 20;
    const auto isHeld = [&](const FilePart &there, const FilePart &here) {
        for (qint64 at = 0; at < there.length; at += atOnce) {
            const QByteArray pixels = original.readFilePart(there.offset + at, std::min(atOnce, there.length - at));
            if (pixels.isEmpty() || pixels != readFilePart(here.offset + at, pixels.size()))
                return false;
        }
        return true;
    };
    return !m_pixelParts.empty() && std::ranges::equal(original.m_pixelParts, m_pixelParts, isHeld);
}

BString CameraReader::fileType() const
{
    return QObject::tr("RAW");
}

// --- Files

std::unique_ptr<QIODevice> CameraReader::openFile() const
{
    auto file = std::make_unique<QFile>(m_fileName);
    if (!openWholeFile(*file, largestPhoto))
        return nullptr;
    return file;
}

QByteArray CameraReader::readFilePart(qint64 offset, qint64 length) const
{
    const std::unique_ptr<QIODevice> file = offset > 0 && length > 0 ? openFile() : nullptr;
    if (!file || length > file->size() - offset || !file->seek(offset))
        return {};
    const QByteArray bytes = file->read(length);
    return bytes.size() == length ? bytes : QByteArray();
}

bool CameraReader::extractRawData(TBufferedPointer<unsigned char> &bytes) const
{
    const std::unique_ptr<QIODevice> file = openFile();
    if (!file || file->size() <= 0)
        return false;
    const quint64 size = quint64(file->size());
    // Raw decoders need the data in one piece, libjpeg doesn't.
    bytes.allocate(size, isRAW() ? int(size) : -1);
    for (bytes.seek(0); bytes.remaining > 0; bytes += bytes.remaining) {
        for (qint64 filled = 0; filled < bytes.remaining;) {
            const qint64 got = file->read(reinterpret_cast<char *>(bytes.current()) + filled, bytes.remaining - filled);
            if (got <= 0) {
                qWarning().noquote() << m_fileName + u':' << "ended while it was read" << file->errorString();
                bytes.dealloc();
                return false;
            }
            filled += got;
        }
    }
    bytes.seek(0);
    return true;
}

bool CameraReader::decompressRawData(TBufferedPointer<unsigned short> &, const TBufferedPointer<unsigned char> &, int *,
                                     TmTask *) const
{
    return false;
}

// --- Embedded pictures

bool CameraReader::extractJpegPreview(QByteArray &jpeg) const
{
    jpeg = readFilePart(m_previewOffset, m_previewLength);
    return jpeg.startsWith("\xFF\xD8");
}

bool CameraReader::extractJpegThumb(QByteArray &jpeg) const
{
    constexpr int side = 512, smallEnough = 1024;
    if (m_thumbOffset && m_thumbLength) {
        jpeg = readFilePart(m_thumbOffset, m_thumbLength);
        return jpeg.startsWith("\xFF\xD8");
    }
    QByteArray preview;
    if (!extractJpegPreview(preview))
        return false;
    jpeg = reducedJpeg(preview, side, smallEnough);
    return !jpeg.isEmpty();
}

// --- Mosaics

int CameraReader::getRawRGB(int row, int column) const
{
    if (isXTrans)
        return xTransPattern[size_t(row) % 6][size_t(column) % 6];
    const bool redRow = ((row + imageRect.top()) & 1) == cfaGrY;
    const bool greenFirst = ((column + imageRect.left()) & 1) == cfaGrX;
    return redRow ? (greenFirst ? 1 : 0) : (greenFirst ? 2 : 3);
}

bool CameraReader::binTile(const TBufferedPointer<unsigned short> &samples, QPoint origin, int mip, BImage &rgb) const
{
    const MosaicTiles tiles{samples, rawWidth, imageRect};
    return isXTrans ? tiles.binXTrans(xTransPattern, origin, mip, rgb) : tiles.binBayer(cfaGrX, cfaGrY, origin, mip, rgb);
}

bool CameraReader::demosaicTile(const TBufferedPointer<unsigned short> &samples, QPoint origin, BImage &rgb) const
{
    return isXTrans && MosaicTiles{samples, rawWidth, imageRect}.demosaicXTrans(xTransPattern, origin, rgb);
}

QSize CameraReader::getMipSize(int mip) const
{
    const auto reduced = [&](int size) { return mip > 0 ? int((size + (1LL << (mip - 1))) >> mip) : size; };
    return {reduced(imageRect.width()), reduced(imageRect.height())};
}

// --- Colour

Matrix3 CameraReader::toXyz() const
{
    // Rendered files are balanced already. Wide primaries include any light that the user clicks on.
    static const Matrix3 wide = [] {
        constexpr double x[] = {0.725753, 0.196071, 0.130187};
        constexpr double y[] = {0.25714, 0.795189, 0.028704};
        Matrix3 primaries{};
        for (int i = 0; i < 3; ++i) {
            primaries[0][i] = x[i] / y[i];
            primaries[1][i] = 1;
            primaries[2][i] = (1 - x[i] - y[i]) / y[i];
        }
        return primaries * diagonal(*inverse(primaries) * whiteD50);
    }();
    return wide;
}

void CameraReader::getOWB(float &red, float &green, float &blue) const
{
    red = green = blue = 1;
}

void CameraReader::getWB(float &red, float &green, float &blue, int preset) const
{
    if (!isRAW()) {
        red = green = blue = 1;
        return;
    }
    if (preset < 0 || preset >= Options::ClickedWhite) {
        red = asShotRed;
        green = asShotGreen;
        blue = asShotBlue;
        return;
    }
    const Chromaticity light = chromaticityOf({double(Options::presetKelvins[preset]), 0});
    const Vector3 seen = inverse(toXyz()).value_or(Matrix3{}) * Vector3{light.x / light.y, 1, (1 - light.x - light.y) / light.y};
    getOWB(red, green, blue);
    const auto balanced = [&](double reference, double color) { return float(color > 0 ? reference * seen[1] / color : reference); };
    red = balanced(red, seen[0]);
    blue = balanced(blue, seen[2]);
}

void CameraReader::getAsShotWBGains(float &red, float &blue) const
{
    const bool known = isRAW() && asShotGreen > 0;
    red = known ? asShotRed / asShotGreen : 0;
    blue = known ? asShotBlue / asShotGreen : 0;
}

bool CameraReader::calcTemp(float red, float green, float blue, int *temperatureOut, int *tintOut) const
{
    if (!(red > 0) || !(green > 0) || !(blue > 0))
        return false;
    Vector3 color{red, green, blue};
    if (isRAW()) {
        // The larger the multiplier that a colour needs to come out neutral, the less of that colour there is in the light.
        float referenceRed, referenceGreen, referenceBlue;
        getOWB(referenceRed, referenceGreen, referenceBlue);
        color = {referenceRed / red, referenceGreen / green, referenceBlue / blue};
    }
    const Vector3 xyz = toXyz() * color;
    const double sum = xyz[0] + xyz[1] + xyz[2];
    if (!(sum > 0))
        return false;
    const LightColor light = lightColorOf({xyz[0] / sum, xyz[1] / sum});
    if (!std::isfinite(light.temperature) || !std::isfinite(light.tint))
        return false;
    if (temperatureOut)
        *temperatureOut = int(light.temperature + 0.1); // 5200 K may become 5199.99 in floats
    if (tintOut)
        *tintOut = int(light.tint);
    return true;
}
