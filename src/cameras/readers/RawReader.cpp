#include "cameras/readers/RawReader.h"

#include "cameras/AutoBalance.h"
#include "cameras/CWbLut.h"
#include "cameras/JpegHeader.h"
#include "cameras/MosaicKernels.h"
#include "cameras/ReducedJpeg.h"
#include "cameras/SourceDevice.h"
#include "color/profiles/MatrixProfile.h"
#include "core/files/FileUtils.h"
#include "core/parallel/ParallelLoop.h"
#include "core/tiff/Tiffer.h"
#include "core/values/BError.h"
#include "metadata/ExifList.h"
#include "rawdecoder/develop/ColourMatrix.h"
#include "rawdecoder/develop/ColourPattern.h"
#include "rawdecoder/develop/Develop.h"
#include "rawdecoder/frame/Bands.h"
#include "rawdecoder/frame/Thumbnail.h"
#include "rawdecoder/loaders/Unpack.h"
#include "tasks/scheduler/TmTask.h"

#include <QDateTime>
#include <QtEndian>

#include <cmath>

using rawdecoder::RawFrame;

RawReader::RawReader(const BString &path) : CameraReader(path) {}

RawReader::~RawReader() = default;

/// True if the pipeline can demosaic the data.
static bool isPlainMosaic(const RawFrame &frame)
{
    return frame.samplesPerPixel == 1 && !rawdecoder::needsDevelopedFrame(frame)
        && (frame.pattern == 9 || rawdecoder::ColourPattern::of(frame).isBayer());
}

/// True if each pixel already has all its colours. Files with neither such pixels nor a plain mosaic are developed by
/// the raw decoder.
static bool isPlainPicture(const RawFrame &frame)
{
    return !rawdecoder::needsDevelopedFrame(frame) && (frame.samplesPerPixel == 3 || frame.colors == 1);
}

/// Limits a level to the 16 bits of samples, as a damaged file may contain any number.
static int levelOf(float value)
{
    return int(std::lround(std::clamp(value, 0.0f, 65535.0f)));
}

// --- Properties of the file

/// The raw decoder's messages about files that it doesn't develop.
[[maybe_unused]] static constexpr const char *decoderTexts[] = {
    QT_TRANSLATE_NOOP("QObject", "not a raw file that can be read"),
    QT_TRANSLATE_NOOP("QObject", "the encoding doesn't match the colors"),
    QT_TRANSLATE_NOOP("QObject", "the file ends before the first row of its picture"),
    QT_TRANSLATE_NOOP("QObject", "the file contains no image data"),
    QT_TRANSLATE_NOOP("QObject", "the picture is larger than the file can hold"),
    QT_TRANSLATE_NOOP("QObject", "the picture has no pixels"),
    QT_TRANSLATE_NOOP("QObject", "black isn't below white"),
    // Unsupported encodings
    QT_TRANSLATE_NOOP("QObject", "Fujifilm's compression"),
    QT_TRANSLATE_NOOP("QObject", "Kodak's lossy JPEG"),
    QT_TRANSLATE_NOOP("QObject", "Nikon's high efficiency compression"),
    QT_TRANSLATE_NOOP("QObject", "Panasonic's later compression"),
    QT_TRANSLATE_NOOP("QObject", "Redcode"),
    QT_TRANSLATE_NOOP("QObject", "Samsung's later compression"),
    QT_TRANSLATE_NOOP("QObject", "Sony's second lossless compression"),
    QT_TRANSLATE_NOOP("QObject", "floating point DNG"),
    QT_TRANSLATE_NOOP("QObject", "lossy DNG"),
    QT_TRANSLATE_NOOP("QObject", "this compression of DNG files"),
};

static QString reasonOf(const rawdecoder::RawError &error, const std::string &refusedCoding)
{
    return refusedCoding.empty() ? QObject::tr(error.what()) : QObject::tr("%1 is not supported").arg(QObject::tr(refusedCoding.c_str()));
}

/// Returns the camera's preset that is nearest to a balance estimated from the picture. The estimate itself would take
/// a meadow for green light, and remove it.
std::array<float, 4> RawReader::nearestPreset(const std::array<float, 4> &guess) const
{
    const auto distance = [&guess](const std::array<float, 4> &preset) {
        return std::hypot(std::log(preset[0] / preset[1] * guess[1] / guess[0]), std::log(preset[2] / preset[1] * guess[1] / guess[2]));
    };
    const auto &presets = m_identity->preset_multipliers;
    const auto nearest = std::ranges::min_element(presets, {}, distance);
    return nearest == presets.end() ? guess : *nearest;
}

bool RawReader::learn(ExifList &facts)
{
    using rawdecoder::Identity;
    try {
        const auto source = m_source = rawdecoder::ByteSource::openFile(m_fileName.toUtf8().toStdString());
        if (source->size() > quint64(largestPhoto))
            throw rawdecoder::RawError(rawdecoder::Result::BadData, "not a raw file that can be read");
        auto identity = std::make_unique<Identity>(rawdecoder::identify(*source));
        if (identity->make.empty() && identity->raw_count <= 0) {
            m_problem = QObject::tr("This kind of raw file isn't supported.");
            return false;
        }
        m_identity = std::move(identity);
        if (m_identity->thumb_offset && m_identity->thumb_writer == rawdecoder::ThumbnailKind::Jpeg) {
            m_previewOffset = qint64(m_identity->thumb_offset);
            m_previewLength = m_identity->thumb_length;
        }
        if (const qint64 pixels = qint64(m_identity->data_offset); pixels > 0)
            m_pixelParts = {{pixels, qint64(source->size()) - pixels}};
        if (m_identity->timestamp > 0) {
            // The time of the camera's clock, which was read as local time
            dngInfo.dateTime = QDateTime::fromSecsSinceEpoch(m_identity->timestamp).toString(QStringLiteral("yyyy:MM:dd HH:mm:ss"));
        }
        takeXmp();
        rawWidth = m_identity->width;
        rawHeight = m_identity->height;
        imageRect = QRect(0, 0, rawWidth, rawHeight);

        rawdecoder::checkReadable(*source, *m_identity);
        RawFrame plan = rawdecoder::plannedFrame(*m_identity);
        // No encoding stores more than eight samples per byte. Truncated files are shown, damaged sizes refused.
        constexpr quint64 mostSamplesPerByte = 64;
        if (quint64(plan.width) * quint64(plan.height) * quint64(plan.samplesPerPixel) > mostSamplesPerByte * source->size())
            throw rawdecoder::RawError(rawdecoder::Result::BadData, "the picture is larger than the file can hold");
        m_bitDepth = CWbLut::bitsFor(levelOf(plan.white));
        learnLayout(plan);
        if (dataFormat == Mosaic || (m_identity->dng_version && isPlainPicture(plan)))
            cropAsStated();
        if (dataFormat == RawRgb) { // only the picture is returned
            m_corner = imageRect.topLeft();
            imageRect.moveTo(0, 0);
            rawWidth = imageRect.width();
            rawHeight = imageRect.height();
        }
        // Some old cameras don't store their automatic balance. Their files are small, so they can be decoded here.
        if (!plan.cameraMultipliers && m_identity->camera_multipliers[0] == -1 && dataFormat == Mosaic && !isXTrans) {
            rawdecoder::Work work;
            plan.cameraMultipliers = nearestPreset(calculateAutoWB(rawdecoder::unpack(*source, *m_identity, work)));
        }
        learnColours(plan);
        describeForDng(plan);
    } catch (const rawdecoder::RawError &error) {
        m_problem = error.result() == rawdecoder::Result::OpenFailed
            ? QObject::tr("The file can't be opened.")
            : QObject::tr("The file can't be developed: %1").arg(reasonOf(error, m_identity ? m_identity->refusal : std::string()));
        if (!m_identity)
            return false;
    }
    facts.set(ExifFields::imageWidth, imageRect.width());
    facts.set(ExifFields::imageLength, imageRect.height());
    if (m_problem.isEmpty())
        facts.set(ExifFields::orientation, int(dngInfo.orientation));
    return true;
}

std::unique_ptr<QIODevice> RawReader::openFile() const
{
    return m_source ? std::make_unique<SourceDevice>(m_source) : CameraReader::openFile();
}

void RawReader::takeXmp()
{
    constexpr quint16 xmpTag = 700;
    const std::unique_ptr<QIODevice> file = openFile();
    const qint64 position = file ? metadataPosition(*file) : -1;
    if (position < 0)
        return;
    const Tiffer stream(file.get(), position);
    if (const std::optional<TiffDirectory> main = stream.directory(stream.firstOffset()))
        xmpPacket = main->entry(xmpTag).bytes();
}

void RawReader::learnLayout(const RawFrame &plan)
{
    // For noise that increases with the sensitivity. According to measurements, this maker's sensors need less.
    demosaicThreshold = m_qualName == QLatin1String("NefReader")
        ? 21 : levelForIso("100,172 800,225 1600,272 3200,472", int(m_identity->iso_speed));
    if (!isPlainMosaic(plan)) {
        dataFormat = RawRgb;
        rawWidth = plan.active.width;
        rawHeight = plan.active.height;
        if (!isPlainPicture(plan)) {
            const auto size = rawdecoder::developedSize(rawWidth, rawHeight, true, false, plan.diagonalWidth, plan.pixelAspect);
            rawWidth = size.width;
            rawHeight = size.height;
        }
        imageRect = QRect(0, 0, rawWidth, rawHeight);
    } else {
        rawWidth = plan.width;
        rawHeight = plan.height;
        imageRect = QRect(plan.active.left, plan.active.top, plan.active.width, plan.active.height);
        isXTrans = plan.pattern == 9;
        xTransPattern = plan.xtrans;
        for (int row = 0; row < 2 && !isXTrans; ++row) {
            for (int column = 0; column < 2; ++column) {
                if (rawdecoder::patternColor(plan.pattern, row, column) == 0) {
                    cfaGrX = (column + imageRect.left() + 1) & 1;
                    cfaGrY = (row + imageRect.top()) & 1;
                }
            }
        }
    }
    if (isPlainMosaic(plan) || isPlainPicture(plan)) {
        pixelScaleX = std::max(plan.pixelAspect, 1.0);
        pixelScaleY = std::max(1 / plan.pixelAspect, 1.0);
    }
}

void RawReader::cropTo(const QRect &shown)
{
    if (shown.isEmpty() || !imageRect.contains(shown))
        return;
    const QPoint corner = shown.topLeft() - imageRect.topLeft();
    imageRect = shown;
    const XTransPattern whole = xTransPattern;
    for (int row = 0; row < 6; ++row) {
        for (int column = 0; column < 6; ++column)
            xTransPattern[size_t(row)][size_t(column)] = whole[size_t(row + corner.y()) % 6][size_t(column + corner.x()) % 6];
    }
}

void RawReader::cropAsStated()
{
    if (const auto &shown = m_identity->shown; shown.width > 0)
        return cropTo({imageRect.left() + shown.left, imageRect.top() + shown.top, shown.width, shown.height});
    if (!m_identity->dng_version)
        return;
    constexpr quint16 subfileType = 254, subDirectories = 330, cropOrigin = 50719, cropSize = 50720;
    const std::unique_ptr<QIODevice> file = openFile();
    const Tiffer tiffer(file.get());
    const std::optional<TiffDirectory> main = tiffer.directory(tiffer.firstOffset());
    if (!main)
        return;
    constexpr qsizetype most = 16; // a damaged file may contain thousands
    QList<TiffDirectory> directories{*main};
    for (const qint64 offset : main->entry(subDirectories).integers().mid(0, most)) {
        if (const std::optional<TiffDirectory> directory = tiffer.directory(quint32(offset)))
            directories += *directory;
    }
    for (const TiffDirectory &directory : std::as_const(directories)) {
        const QList<double> origin = directory.entry(cropOrigin).reals(), size = directory.entry(cropSize).reals();
        if (directory.integer(subfileType).value_or(0) != 0 || origin.size() != 2 || size.size() != 2)
            continue;
        const QPoint corner(int(std::clamp(origin[0], 0.0, 65535.0)), int(std::clamp(origin[1], 0.0, 65535.0)));
        return cropTo({imageRect.topLeft() + corner, QSize(int(std::min(size[0], 65535.0)), int(std::min(size[1], 65535.0)))});
    }
}

static Matrix3 srgbToXyzInDaylight()
{
    Matrix3 srgb{};
    for (size_t i = 0; i < 3; ++i)
        srgb[i] = rawdecoder::xyzFromSrgb[i];
    return srgb;
}

static Vector3 daylightWhite() { return srgbToXyzInDaylight() * Vector3{1, 1, 1}; }

void RawReader::learnColours(const RawFrame &plan)
{
    const Matrix3 srgb = srgbToXyzInDaylight();
    const Vector3 daylight = daylightWhite();
    const Matrix3 srgbToXyz = adaptation(daylight, whiteD50) * srgb;
    std::optional<Matrix3> balancedToXyz;

    std::array<float, 4> balance = plan.cameraMultipliers.value_or(plan.daylightMultipliers);
    m_toXyz = srgbToXyz;
    Matrix3 cameraFromXyz{};
    for (size_t i = 0; i < 3 && plan.cameraFromXyz; ++i)
        cameraFromXyz[i] = (*plan.cameraFromXyz)[i];
    const std::optional<Matrix3> back = inverse(cameraFromXyz);
    m_comesDeveloped = !isPlainMosaic(plan) && !isPlainPicture(plan);
    if (m_comesDeveloped) {
        // The samples are in linear sRGB, balanced for the light of the shot. The multipliers only describe that.
        const Vector3 seen = back && plan.cameraMultipliers ? *inverse(m_toXyz) * *back * Vector3{1 / balance[0], 1 / balance[1], 1 / balance[2]} : Vector3{1, 1, 1};
        balance = {float(1 / seen[0]), float(1 / seen[1]), float(1 / seen[2]), float(1 / seen[1])};
    } else if (plan.cameraFromXyz) {
        const Vector3 white = cameraFromXyz * whiteD50;
        if (back && white[0] > 0 && white[1] > 0 && white[2] > 0) {
            m_toXyz = *back * diagonal(white);
            m_reference = {white[1] / white[0], 1, white[1] / white[2]};
            // Cameras are measured in daylight, so this results in the best colours.
            balancedToXyz = adaptation(daylight, whiteD50) * *back * diagonal(cameraFromXyz * daylight);
        }
    } else {
        Matrix3 srgbFromCamera{};
        for (size_t i = 0; i < 3; ++i)
            std::copy_n(plan.rgbFromCamera[i].begin(), 3, srgbFromCamera[i].begin());
        m_toXyz = srgbToXyz * srgbFromCamera;
        m_reference = {plan.daylightMultipliers[0], plan.daylightMultipliers[1], plan.daylightMultipliers[2]};
    }
    // No colour may be clipped before it reaches white.
    const float least = std::min({balance[0], balance[1], balance[2]});
    if (!(least > 0) || !std::isfinite(balance[0] + balance[1] + balance[2]))
        balance = {1, 1, 1, 1};
    else
        for (float &multiplier : balance)
            multiplier /= least;
    asShotRed = balance[0];
    asShotGreen = balance[1];
    asShotBlue = balance[2];

    const QString camera = (QString::fromStdString(m_identity->make) + u' ' + QString::fromStdString(m_identity->model)).simplified();
    m_profileData = linearMatrixProfile(camera, balancedToXyz.value_or(m_toXyz));
    m_profileName = QString(camera).replace(u'/', u'_') + QLatin1String(".icm");
}

/// Converts a position in the raw data to one relative to the picture's edge. Adds whole periods of the pattern, which
/// are 2 or 6 cells, so that the result isn't negative and has the same colour.
static int fromPicture(int place, int edge)
{
    return place + 5 * edge;
}

void RawReader::describeForDng(const RawFrame &plan)
{
    static constexpr quint8 exifOrientation[] = {1, 2, 4, 3, 5, 8, 6, 7};
    constexpr int daylight = 21;
    dngInfo.orientation = exifOrientation[plan.flip & 7];
    dngInfo.uniqueCameraModel = QString::fromStdString(m_identity->make + ' ' + m_identity->model);
    dngInfo.whiteLevel = sampleWhite;
    dngInfo.calibrationIlluminant1 = daylight;
    // The samples are balanced, so neutral is (1, 1, 1), and the matrix has to map the light of the shot to it. The
    // matrices for unknown cameras and for developed data have a D50 white, but the file's matrix is for daylight.
    const Matrix3 toXyz = plan.cameraFromXyz && !m_comesDeveloped ? m_toXyz : adaptation(whiteD50, daylightWhite()) * m_toXyz;
    const Vector3 balance = m_comesDeveloped ? Vector3{1, 1, 1}
                                             : Vector3{asShotRed / m_reference[0], asShotGreen / m_reference[1], asShotBlue / m_reference[2]};
    const Matrix3 fromXyz = diagonal(balance) * inverse(toXyz).value_or(diagonal({1, 1, 1}));
    dngInfo.colorMatrix1 = {3, 3, {}};
    for (const Vector3 &row : fromXyz) {
        for (const double value : row)
            dngInfo.colorMatrix1.values += float(value);
    }
    const int period = isXTrans ? 6 : dataFormat == Mosaic ? 2 : 0;
    dngInfo.cfaRepeatRows = dngInfo.cfaRepeatColumns = quint16(period);
    for (int row = 0; row < period; ++row) {
        for (int column = 0; column < period; ++column) {
            const int color = getRawRGB(fromPicture(row, imageRect.top()), fromPicture(column, imageRect.left()));
            dngInfo.cfaPattern += char(color == 3 ? 1 : color);
        }
    }
}

qint64 RawReader::metadataPosition(QIODevice &file) const
{
    const QByteArray head = file.read(88);
    if (head.startsWith(QByteArrayView("\0MRM", 4))) {
        // Blocks with names and lengths, one of which is the TIFF stream
        for (qint64 at = 8; file.seek(at);) {
            const QByteArray block = file.read(8);
            if (block.size() < 8)
                return -1;
            if (block.startsWith(QByteArrayView("\0TTW", 4)))
                return at + 8;
            at += 8 + qFromBigEndian<quint32>(block.constData() + 4);
        }
    }
    qint64 previewPosition = m_previewOffset;
    if (head.startsWith("FUJIFILM") && head.size() == 88)
        previewPosition = qFromBigEndian<quint32>(head.constData() + 84);
    else if ((head.startsWith("II") || head.startsWith("MM")) && head.mid(6, 8) != "HEAPCCDR")
        return 0;
    const std::optional<JpegHeader> preview = JpegHeader::read(file, previewPosition);
    return preview && preview->exifPosition ? preview->exifPosition : -1;
}

void RawReader::completeMetadata(ExifList &list) const
{
    // Cameras that write .crw files store some of the metadata in a small JPEG beside them.
    const bool isCrw = m_fileName.endsWith(QLatin1String(".crw"), Qt::CaseInsensitive);
    if (isCrw) {
        QFile sidecar(m_fileName.left(m_fileName.size() - 4) + QLatin1String(".THM"));
        const auto header = openRegularFile(sidecar) ? JpegHeader::read(sidecar) : std::nullopt;
        if (header && header->exifPosition)
            loadMetadata(Tiffer(&sidecar, header->exifPosition), list);
    }
    const auto fill = [&]<class T>(const ExifField<T> &field, const std::type_identity_t<T> &value) {
        if (!list.contains(field) && value > T())
            list.set(field, value);
    };
    fill(ExifFields::make, QString::fromStdString(m_identity->make));
    fill(ExifFields::model, QString::fromStdString(m_identity->model));
    fill(ExifFields::iso, int(m_identity->iso_speed));
    fill(ExifFields::exposureTime, m_identity->shutter);
    fill(ExifFields::fNumber, m_identity->aperture);
    fill(ExifFields::focalLength, m_identity->focal_length);
    for (const ExifField<QString> &field : {ExifFields::dateTime, ExifFields::originalDateTime, ExifFields::digitizedDateTime})
        fill(field, dngInfo.dateTime);
}

bool RawReader::extractJpegPreview(QByteArray &jpeg) const
{
    if (!m_identity || !m_identity->thumb_offset)
        return false;
    try {
        const auto source = rawdecoder::ByteSource::openFile(m_fileName.toUtf8().toStdString());
        const rawdecoder::Thumbnail thumbnail = rawdecoder::readThumbnail(*source, *m_identity);
        const auto *bytes = thumbnail.bytes.data();
        if (!thumbnail.jpeg) {
            jpeg = jpegFromRgb(bytes, thumbnail.width, thumbnail.height);
            return !jpeg.isEmpty();
        }
        jpeg = QByteArray(reinterpret_cast<const char *>(bytes), qsizetype(thumbnail.bytes.size()));
        if (jpeg.size() > 2 && jpeg[1] == '\xD8')
            jpeg[0] = '\xFF'; // one maker changes the first byte
        return jpeg.startsWith("\xFF\xD8");
    } catch (const rawdecoder::RawError &) {
        return false;
    }
}

/// True for early digital cameras, whose makers still exposed and rendered as for film.
bool RawReader::isOfEarlyCamera() const
{
    return m_qualName == QLatin1String("CanonCRW") || m_qualName == QLatin1String("MinoltaReader")
        || m_fileName.endsWith(QLatin1String(".kdc"), Qt::CaseInsensitive)
        || (m_identity && m_identity->make == "Nikon" && m_identity->model == "D1");
}

// Both values were determined by comparison with the cameras' own pictures

int RawReader::toneCurve() const { return isOfEarlyCamera() ? 5 : 10; }

double RawReader::exposureBias() const { return isOfEarlyCamera() ? 0 : 0.3; }

void RawReader::getOWB(float &red, float &green, float &blue) const
{
    red = float(m_reference[0]);
    green = float(m_reference[1]);
    blue = float(m_reference[2]);
}

// --- Samples

bool RawReader::decompressRawData(TBufferedPointer<unsigned short> &samples, const TBufferedPointer<unsigned char> &bytes,
                                  int *bitsPerSample, TmTask *task) const
{
    if (!m_identity || bytes.count == 0)
        return false;
    const auto *strip = bytes.stripAt(0);
    std::vector<unsigned char> joined;
    if (strip->length < bytes.count) {
        joined.resize(bytes.count);
        bytes.copyTo(joined.data(), bytes.count);
    }
    try {
        const auto source = rawdecoder::ByteSource::fromMemory({joined.empty() ? strip->data : joined.data(), size_t(bytes.count)},
                                                               m_fileName.toUtf8().toStdString());
        rawdecoder::Work work([task] { return task && task->priority() < 0; });
        const rawdecoder::BandLoopScope scope([](int count, const std::function<void(int)> &band) { parallelItems(count, band); });
        RawFrame frame = rawdecoder::unpack(*source, *m_identity, work);
        if (frame.dataErrors) {
            noteDamage();
            qWarning().noquote() << m_fileName + u':' << frame.dataErrors << "damaged places in the raw data";
        }
        if (bitsPerSample)
            *bitsPerSample = CWbLut::bitsFor(levelOf(frame.white));
        if (dataFormat == Mosaic) {
            balanceMosaic(frame, samples);
        } else {
            if (!isPlainPicture(frame))
                frame = rawdecoder::developedFrame(frame);
            balancePixels(frame, samples);
        }
        return true;
    } catch (const rawdecoder::RawError &error) {
        samples.dealloc();
        if (error.result() == rawdecoder::Result::Aborted)
            throw BError(QStringLiteral("decompressRawData cancelled"), BError::RawDecodingFailed);
        throw BError(QString::fromUtf8(error.what()), BError::ReadFailed);
    } catch (...) {
        samples.dealloc();
        throw;
    }
}

/// Creates tables for the four cells of a mosaic, or for red, green, green and blue of a pixel.
CWbLut RawReader::tablesFor(const RawFrame &frame, const std::array<int, 4> &black) const
{
    CWbLut tables;
    const int white = levelOf(frame.white);
    const std::array<float, 4> balance{asShotRed, asShotGreen, asShotGreen, asShotBlue}, none{1, 1, 1, 1};
    if (!tables.init(CWbLut::bitsFor(white), black, white, m_comesDeveloped ? none : balance))
        throw BError(QStringLiteral("black isn't below white"), BError::ReadFailed);
    return tables;
}

void RawReader::balanceMosaic(const RawFrame &frame, TBufferedPointer<unsigned short> &samples) const
{
    if (frame.width != rawWidth || frame.height != rawHeight)
        throw BError(QStringLiteral("the raw data has another size than announced"), BError::BadImageSize);
    // Returns the number of a cell's table, relative to the picture's corner
    const auto cellAt = [&](int row, int column) {
        static constexpr int cells[] = {0, 1, 3, 2};
        return cells[getRawRGB(row, column)];
    };
    constexpr int period = 6;
    std::array<int, 4> black{};
    std::array<double, 4> sums{};
    std::array<int, 4> counts{};
    for (int row = 0; row < frame.blackRows * period; ++row) {
        for (int column = 0; column < frame.blackColumns * period; ++column) {
            const size_t cell = size_t(cellAt(fromPicture(frame.active.top + row, imageRect.top()),
                                              fromPicture(frame.active.left + column, imageRect.left())));
            sums[cell] += double(frame.blackAt(row, column));
            ++counts[cell];
        }
    }
    for (size_t cell = 0; cell < 4; ++cell)
        black[cell] = counts[cell] ? levelOf(float(sums[cell] / counts[cell])) : 0;
    const CWbLut tables = tablesFor(frame, black);

    samples.allocate(quint64(rawWidth) * quint64(rawHeight), rawWidth);
    parallelRows(rawHeight, 64, [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            const quint64 start = quint64(y) * quint64(rawWidth);
            const auto *strip = samples.stripAt(start);
            quint16 *const out = strip->data + (start - strip->start);
            const quint16 *const in = frame.row(y).data();
            const quint16 *byColumn[period];
            for (int x = 0; x < period; ++x)
                byColumn[x] = tables.cell(cellAt(fromPicture(y, imageRect.top()), fromPicture(x, imageRect.left())));
            if (!isXTrans) {
                lookUpRow(in, rawWidth, byColumn[0], byColumn[1], tables.entries(), out);
                continue;
            }
            for (int x = 0; x < rawWidth; ++x)
                out[x] = byColumn[x % period][std::min<int>(in[x], tables.entries() - 1)];
        }
    });
}

void RawReader::balancePixels(const RawFrame &frame, TBufferedPointer<unsigned short> &samples) const
{
    if (frame.active.width < m_corner.x() + rawWidth || frame.active.height < m_corner.y() + rawHeight)
        throw BError(QStringLiteral("the raw data has another size than announced"), BError::BadImageSize);
    const int channels = frame.samplesPerPixel;
    const auto black = [&](int channel) { return levelOf(frame.blackAt(0, 0, std::min(channel, channels - 1))); };
    const CWbLut tables = tablesFor(frame, {black(0), black(1), black(1), black(2)});
    const quint16 *const byColor[] = {tables.cell(0), tables.cell(1), tables.cell(3)};

    const int span = 3 * rawWidth;
    samples.allocate(quint64(span) * quint64(rawHeight), span);
    parallelRows(rawHeight, 64, [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            const quint64 start = quint64(y) * quint64(span);
            const auto *strip = samples.stripAt(start);
            quint16 *out = strip->data + (start - strip->start);
            const quint16 *const in = frame.row(frame.active.top + m_corner.y() + y).data() + qsizetype(frame.active.left + m_corner.x()) * channels;
            for (int color = 0; color < 3; ++color) {
                const int channel = std::min(color, channels - 1);
                for (int x = 0; x < rawWidth; ++x)
                    *out++ = byColor[color][std::min<int>(in[x * channels + channel], tables.entries() - 1)];
            }
        }
    });
}
