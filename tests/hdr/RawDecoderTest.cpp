#include "EngineAdapt/CCameraRawObj.h"
#include "EngineAdapt/HDRImageReader.h"
#include "base/ProgressDelegate.h"
#include "batch/BatchProcess.h"
#include "support/TestMain.h"

#include <QFile>
#include <QTemporaryDir>

#include <algorithm>
#include <cmath>
#include <memory>

namespace {

/// Writes a small uncompressed DNG: 72x56 samples of 16 bits, RGGB.
class TinyDng
{
public:
    void longs(int tag, QList<quint32> values) { add(tag, 4, values.size(), values); }
    void shorts(int tag, QList<quint32> values)
    {
        if (values.size() % 2)
            values << 0;
        QList<quint32> packed;
        for (int i = 0; i < values.size(); i += 2)
            packed << (values[i] | values[i + 1] << 16);
        add(tag, 3, values.size(), packed);
    }
    void bytes(int tag, const QByteArray &values)
    {
        QList<quint32> packed((values.size() + 3) / 4);
        std::copy(values.begin(), values.end(), reinterpret_cast<char *>(packed.data()));
        add(tag, 1, values.size(), packed);
    }
    void text(int tag, const char (&value)[4]) { add(tag, 2, 4, {quint32(value[0] | value[1] << 8 | value[2] << 16)}); }
    void ratios(int tag, QList<double> values, bool isSigned = false)
    {
        QList<quint32> parts;
        for (const double value : values)
            parts << quint32(qRound(value * 1000)) << 1000;
        add(tag, isSigned ? 10 : 5, values.size(), parts);
    }

    QByteArray file(const QList<quint16> &samples)
    {
        constexpr quint32 dataAt = 8;
        longs(273, {dataAt});
        std::sort(m_entries.begin(), m_entries.end(), [](const Entry &a, const Entry &b) { return a.tag < b.tag; });
        QByteArray file("II*\0\0\0\0\0", 8);
        file.append(reinterpret_cast<const char *>(samples.data()), samples.size() * 2);
        QByteArray directory;
        put(directory, quint32(m_entries.size()), 2);
        for (Entry &entry : m_entries) {
            put(directory, entry.tag, 2);
            put(directory, entry.kind, 2);
            put(directory, entry.count, 4);
            put(directory, entry.values.size() > 1 ? file.size() : entry.values[0], 4);
            for (int i = 0; entry.values.size() > 1 && i < entry.values.size(); ++i)
                put(file, entry.values[i], 4);
        }
        const quint32 at = file.size();
        file.replace(4, 4, reinterpret_cast<const char *>(&at), 4);
        put(directory, 0, 4);
        return file + directory;
    }

private:
    struct Entry
    {
        quint32 tag, kind, count;
        QList<quint32> values;
    };
    void add(int tag, int kind, qsizetype count, const QList<quint32> &values) { m_entries << Entry{quint32(tag), quint32(kind), quint32(count), values}; }
    static void put(QByteArray &target, quint32 value, int bytes) { target.append(reinterpret_cast<const char *>(&value), bytes); }

    QList<Entry> m_entries;
};

/// Returns the tags that all test files have.
TinyDng tinyDng()
{
    TinyDng dng;
    dng.longs(254, {0});
    dng.longs(256, {72});
    dng.longs(257, {56});
    dng.shorts(258, {16});
    dng.shorts(259, {1});
    dng.shorts(262, {32803});
    dng.text(271, "Abc");
    dng.text(272, "Xyz");
    dng.shorts(277, {1});
    dng.longs(278, {56});
    dng.longs(279, {72 * 56 * 2});
    dng.bytes(50706, QByteArray("\1\1\0\0", 4));
    dng.longs(50717, {16383});
    return dng;
}

/// The picture has 64x48 pixels from (6, 4) and portrait orientation. It has a single colour,
/// except for the first 8x8 pixels, which are clipped.
QByteArray knownDng()
{
    TinyDng dng = tinyDng();
    dng.shorts(274, {6});
    dng.shorts(33421, {2, 2});
    dng.bytes(33422, QByteArray("\0\1\1\2", 4));
    dng.shorts(50713, {2, 2});
    dng.longs(50714, {512, 520, 520, 528});
    dng.ratios(50721, {.7, -.1, -.1, -.4, 1.2, .2, -.1, .2, .6}, true);
    dng.ratios(50728, {.5, 1, .8});
    dng.longs(50829, {4, 6, 52, 70});
    QList<quint16> samples;
    for (int y = -4; y < 52; ++y) {
        for (int x = -6; x < 66; ++x) {
            const int light[4] = {512 + 1500, 520 + 2000, 520 + 2000, 528 + 1000};
            const bool inside = x >= 0 && x < 64 && y >= 0 && y < 48;
            samples << (!inside ? 0 : x < 8 && y < 8 ? 16383 : light[(y & 1) * 2 + (x & 1)]);
        }
    }
    return dng.file(samples);
}

/// Grey light on a 6x6 pattern, counted from the picture's corner at (1, 1).
QByteArray greyXTransDng()
{
    const QByteArray pattern = QByteArray("\1\2\1\1\0\1" "\0\1\0\2\1\2" "\1\2\1\1\0\1" "\1\0\1\1\2\1" "\2\1\2\0\1\0" "\1\0\1\1\2\1", 36);
    TinyDng dng = tinyDng();
    dng.shorts(33421, {6, 6});
    dng.bytes(33422, pattern);
    dng.ratios(50728, {.5, 1, .75});
    dng.longs(50829, {1, 1, 55, 71});
    QList<quint16> samples;
    const quint16 light[3] = {2000, 4000, 3000};
    for (int y = 0; y < 56; ++y) {
        for (int x = 0; x < 72; ++x)
            samples << light[int(pattern[(y + 5) % 6 * 6 + (x + 5) % 6])];
    }
    return dng.file(samples);
}

/// Grey light in four shots, between which the mosaic moved by one cell.
QByteArray fourShots()
{
    constexpr quint32 shotBytes = 72 * 56 * 2;
    TinyDng tiff;
    tiff.longs(256, {72});
    tiff.longs(257, {56});
    tiff.shorts(258, {16});
    tiff.shorts(259, {1});
    tiff.shorts(262, {32803});
    tiff.text(271, "Abc");
    tiff.text(272, "Xyz");
    tiff.shorts(277, {1});
    tiff.longs(324, {8, 8 + shotBytes, 8 + 2 * shotBytes, 8 + 3 * shotBytes});
    return tiff.file(QList<quint16>(4 * 72 * 56, 5000));
}

struct Target
{
    int width = 0;
    int height = 0;
    int format = 0;
    int failAtRow = -1;
    bool refuse = false;
    std::vector<quint16> samples;
};

SRawDecodeCB callbacksFor(Target &target)
{
    SRawDecodeCB callbacks{};
    callbacks.structSize = sizeof callbacks;
    callbacks.rgbOrder = 1;
    callbacks.userData = &target;
    callbacks.createCB = [](void *data, int width, int height, int format) {
        auto &image = *static_cast<Target *>(data);
        image.width = width;
        image.height = height;
        image.format = format;
        image.samples.assign(std::size_t(width) * height * 3, 0);
        return int(!image.refuse);
    };
    callbacks.getRowCB = [](void *data, unsigned char *&row, int y) {
        auto &image = *static_cast<Target *>(data);
        row = reinterpret_cast<unsigned char *>(image.samples.data() + std::size_t(y) * image.width * 3);
        return int(y != image.failAtRow);
    };
    callbacks.releaseRowCB = [](void *, unsigned char *&, int) { return 1; };
    return callbacks;
}

struct Releaser
{
    void operator()(IURawDecoderObj *decoder) const { IURawDecoderObj::Release(&decoder); }
};
using Decoder = std::unique_ptr<IURawDecoderObj, Releaser>;

Decoder decoderFor(const QString &path) { return Decoder(IURawDecoderObj::Create(path.toStdWString().c_str())); }

RawDecodeParam defaults(IURawDecoderObj &decoder)
{
    RawDecodeParam param{};
    param.structSize = sizeof param;
    decoder.InitDecodeParam(param);
    return param;
}

}

class RawDecoderTest : public QObject
{
    Q_OBJECT
private slots:
    void initTestCase()
    {
        // A path longer than old systems allow, with characters outside Latin-1.
        QString folder = m_folder.path();
        for (int i = 0; i < 3; ++i)
            folder += '/' + QString(60, QChar(0x0416));
        QVERIFY(QDir().mkpath(folder));
        m_dng = folder + "/known.dng";
        m_text = m_folder.filePath("text.dng");
        QFile dng(m_dng);
        QFile text(m_text);
        QVERIFY(dng.open(QIODevice::WriteOnly) && text.open(QIODevice::WriteOnly));
        dng.write(knownDng());
        text.write("no picture at all, but more than thirty-two bytes of text");
    }

    void recordsAreAsCallersKnowThem()
    {
        QCOMPARE(sizeof(RawDecodeParam), std::size_t(88));
        QCOMPARE(sizeof(SRawDecodeCB), std::size_t(48));
    }

    void decodesInCallingOrder()
    {
        const Decoder decoder = decoderFor(m_dng);
        RawDecodeParam param = defaults(*decoder);
        QCOMPARE(decoder->SetDecodeParam(param), int(RAW_OK));
        QCOMPARE(decoder->ConvertRawToRGB(), int(RAW_BAD_CALL));
        QCOMPARE(decoder->UnpackFile(), int(RAW_OK));
        QCOMPARE(decoder->SetDecodeParam_Exposure(param), int(RAW_OK));
        QCOMPARE(decoder->ConvertRawToRGB(), int(RAW_OK));
        QCOMPARE(decoder->ConvertRawToRGB(), int(RAW_BAD_CALL));
        const Decoder darker(decoder->Clone());

        Target image;
        SRawDecodeCB callbacks = callbacksFor(image);
        callbacks.structSize = 8;
        QCOMPARE(decoder->GetDecodedImage(callbacks), int(RAW_BAD_CALL));
        callbacks.structSize = sizeof callbacks;
        QCOMPARE(decoder->GetDecodedImage(callbacks), int(RAW_OK));
        QCOMPARE(decoder->GetDecodedImage(callbacks), int(RAW_BAD_CALL));
        QCOMPARE(std::pair(image.width, image.height), std::pair(48, 64));
        QCOMPARE(image.format, int(PIXEL_RGB48));
        const int wanted[3] = {45041, 32837, 20997};
        double sum = 0;
        for (const quint16 sample : image.samples)
            sum += sample;
        QCOMPARE(float(decoder->GetMeanBrightness()), float(sum / double(image.samples.size())));
        for (int i = 0; i < 3; ++i) {
            QCOMPARE(int(image.samples[47 * 3 + i]), 65535);
            QCOMPARE(int(image.samples[63 * 48 * 3 + i]), wanted[i]);
        }

        // A clone of the decoder delivers another exposure without decoding the file again.
        param.exposure = -2;
        QCOMPARE(darker->SetDecodeParam_Exposure(param), int(RAW_OK));
        Target second;
        SRawDecodeCB others = callbacksFor(second);
        others.rgbOrder = 0;
        QCOMPARE(darker->GetDecodedImage(others), int(RAW_OK));
        QCOMPARE(second.format, int(PIXEL_BGR48));
        QVERIFY(second.samples[63 * 48 * 3 + 2] < 45041 && second.samples[63 * 48 * 3 + 2] > 20000);
        QVERIFY(second.samples[63 * 48 * 3] < second.samples[63 * 48 * 3 + 2]);
    }

    void keepsXTransGreyFlat()
    {
        QFile file(m_folder.filePath("xtrans.dng"));
        QVERIFY(file.open(QIODevice::WriteOnly));
        file.write(greyXTransDng());
        file.close();
        for (const int fast : {0, 1}) {
            const Decoder decoder = decoderFor(file.fileName());
            RawDecodeParam param = defaults(*decoder);
            param.fastInterpolation = fast;
            decoder->SetDecodeParam(param);
            Target image;
            SRawDecodeCB callbacks = callbacksFor(image);
            QCOMPARE(decoder->UnpackFile(), int(RAW_OK));
            QCOMPARE(decoder->ConvertRawToRGB(), int(RAW_OK));
            QCOMPARE(decoder->GetDecodedImage(callbacks), int(RAW_OK));
            QCOMPARE(std::pair(image.width, image.height), std::pair(70, 54));
            const auto [least, most] = std::minmax_element(image.samples.begin(), image.samples.end());
            QVERIFY2(*most - *least < *most / 100, qPrintable(QString("%1 to %2").arg(*least).arg(*most)));
        }
    }

    void takesOneOfFourShotsForHalfTheSize()
    {
        QFile file(m_folder.filePath("shots.tif"));
        QVERIFY(file.open(QIODevice::WriteOnly));
        file.write(fourShots());
        file.close();
        for (const int halfSize : {0, 1}) {
            const Decoder decoder = decoderFor(file.fileName());
            RawDecodeParam param = defaults(*decoder);
            param.halfSize = halfSize;
            decoder->SetDecodeParam(param);
            RawImageInfo info{};
            info.structSize = sizeof info;
            QCOMPARE(decoder->GetImageInfo(info), int(RAW_OK));
            Target image;
            SRawDecodeCB callbacks = callbacksFor(image);
            QCOMPARE(decoder->UnpackFile(), int(RAW_OK));
            QCOMPARE(decoder->ConvertRawToRGB(), int(RAW_OK));
            QCOMPARE(decoder->GetDecodedImage(callbacks), int(RAW_OK));
            QCOMPARE(std::pair(image.width, image.height), std::pair(72 >> halfSize, 56 >> halfSize));
            QCOMPARE(std::pair(info.width, info.height), std::pair(image.width, image.height));
        }
    }

    void answersFailuresWithTheirCodes()
    {
        QCOMPARE(decoderFor(m_folder.filePath("missing.dng"))->UnpackFile(), int(RAW_OPEN_FAILED));
        QCOMPARE(decoderFor(m_text)->UnpackFile(), int(RAW_UNSUPPORTED));
        QCOMPARE(decoderFor(m_text)->IdentifyRawData(), int(RAW_UNSUPPORTED));

        char *buffer = nullptr;
        unsigned length = 0;
        ThumbnailFormat format = THUMB_RGB;
        QCOMPARE(decoderFor(m_text)->GetThumbnail(&buffer, &length, &format), int(RAW_THUMB_NOT_RAW));
        QCOMPARE(decoderFor(m_dng)->GetThumbnail(&buffer, &length, &format), int(RAW_NO_THUMBNAIL));
        QVERIFY(!buffer && format == THUMB_NONE);

        const Decoder decoder = decoderFor(m_dng);
        RawDecodeParam param = defaults(*decoder);
        param.structSize = 80;
        QCOMPARE(decoder->InitDecodeParam(param), int(RAW_BAD_CALL));
        QCOMPARE(decoder->SetDecodeParam(param), int(RAW_BAD_CALL));

        // A caller without memory for the picture, and one whose rows end early.
        QCOMPARE(decoder->UnpackFile(), int(RAW_OK));
        QCOMPARE(decoder->ConvertRawToRGB(), int(RAW_OK));
        const Decoder other(decoder->Clone());
        Target image;
        image.refuse = true;
        SRawDecodeCB callbacks = callbacksFor(image);
        QCOMPARE(decoder->GetDecodedImage(callbacks), int(RAW_OUT_OF_MEMORY));
        image = {};
        image.failAtRow = 10;
        QCOMPARE(other->GetDecodedImage(callbacks), int(RAW_OK));
        QVERIFY(image.samples[9 * 48 * 3] != 0 && image.samples[10 * 48 * 3] == 0);
    }

    void tellsOfFilesThatEndEarly()
    {
        const QString path = m_folder.filePath("short.dng");
        QFile file(path);
        QVERIFY(file.open(QIODevice::WriteOnly));
        file.write(tinyDng().file(QList<quint16>(72 * 28, 5000)));
        file.close();
        const HDRImage image = HDRImageReader().read(path);
        QCOMPARE(image.imageSize(), QSize(72, 56));
        QVERIFY(!image.damage().isEmpty());
        QVERIFY(HDRImageReader().read(m_dng).damage().isEmpty());

        // The user doesn't see the merges of a batch before they are saved, so the results must mention the damage
        const auto photo = std::make_shared<HDRThumbnailImage>();
        photo->ownAttributes().filePath = path;
        BatchOptions options;
        options.directory = m_folder.path();
        DefaultProgressDelegate delegate;
        QCOMPARE(BatchProcess::run({{photo}}, options, delegate, [](int, const QString &) {}).problems.size(), 1);
    }

    void reportsEachStageAndStopsAtIt()
    {
        struct Progress : SStatusInfoCB
        {
            QList<int> seen;
            int stopAt = 0;
        };
        const auto callback = [](SStatusInfoCB *info) {
            auto *progress = static_cast<Progress *>(info);
            progress->seen << info->stage;
            return int(info->stage == progress->stopAt);
        };
        for (int stopAt = PROGRESS_IDENTIFY; stopAt <= PROGRESS_DELIVER + 1; ++stopAt) {
            Progress progress;
            progress.stopAt = stopAt;
            const Decoder decoder = decoderFor(m_dng);
            decoder->SetProcessCallBack(callback, &progress);
            Target image;
            SRawDecodeCB callbacks = callbacksFor(image);
            int result = decoder->UnpackFile();
            if (result == RAW_OK)
                result = decoder->ConvertRawToRGB();
            if (result == RAW_OK)
                result = decoder->GetDecodedImage(callbacks);
            QCOMPARE(result, int(stopAt <= PROGRESS_DELIVER ? RAW_ABORTED : RAW_OK));
            QCOMPARE(progress.seen.size(), std::min<int>(stopAt, PROGRESS_DELIVER));
            QCOMPARE(decoder->ConvertRawToRGB(), int(RAW_BAD_CALL));
        }
    }

    void tellsSizeAndCamera()
    {
        const Decoder decoder = decoderFor(m_dng);
        RawImageInfo info{};
        QCOMPARE(decoder->GetImageInfo(info), int(RAW_BAD_CALL));
        info.structSize = sizeof info;
        QCOMPARE(decoder->GetImageInfo(info), int(RAW_OK));
        QCOMPARE(QByteArray(info.make), QByteArray("Abc"));
        QCOMPARE(QByteArray(info.model), QByteArray("Xyz"));
        QCOMPARE(info.orientation, 6);
        QCOMPARE(std::pair(info.width, info.height), std::pair(48, 64));
        RawDecodeParam param = defaults(*decoder);
        param.halfSize = 1;
        decoder->SetDecodeParam(param);
        decoder->GetImageInfo(info);
        QCOMPARE(std::pair(info.width, info.height), std::pair(24, 32));
        QVERIFY(decoder->IsSame(m_dng.toStdWString().data(), true));
        QVERIFY(!decoder->IsSame(m_dng.toStdWString().data(), false));
        QVERIFY(!decoder->IsSame((m_dng + "2").toStdWString().data(), true));
    }

    void knowsColourTemperatures()
    {
        const std::pair<double, std::array<double, 3>> known[] = {
            {3000, {1.0, 0.480307, 0.147315}}, {5000, {1.0, 0.830016, 0.613056}}, {6500, {0.999447, 1.0, 0.998361}}, {10000, {0.587472, 0.720893, 1.0}}};
        for (const auto &[temperature, wanted] : known) {
            double rgb[3];
            Temperature_to_RGB(temperature, 1, rgb);
            for (int i = 0; i < 3; ++i)
                QVERIFY2(qAbs(rgb[i] - wanted[i]) < 1e-6, qPrintable(QString::number(temperature)));
        }
        double rgb[3];
        double temperature;
        double green;
        Temperature_to_RGB(5000, 1.2625, rgb);
        RGB_to_Temperature(rgb, &temperature, &green);
        QVERIFY(qAbs(temperature - 4999.27) < 0.01 && qAbs(green - 1.2630) < 0.0001);
    }

    /// Callers that set a temperature must clear both flags. A warmer light then needs more blue.
    void appliesATemperature()
    {
        const auto blueOverRed = [&](int kelvin) {
            CCameraRawObj decoder(m_dng.toStdWString().c_str());
            RawDecodeParam param = defaults(decoder);
            param.autoWhiteBalance = param.cameraWhiteBalance = 0;
            decoder.SetDecodeParam(param);
            decoder.UnpackFile();
            decoder.SetTemperature(kelvin, 0);
            decoder.ConvertRawToRGB();
            Target image;
            SRawDecodeCB callbacks = callbacksFor(image);
            decoder.GetDecodedImage(callbacks);
            const quint16 *pixel = image.samples.data() + 63 * 48 * 3;
            return double(pixel[2]) / pixel[0];
        };
        QVERIFY(blueOverRed(3000) > 1.2 * blueOverRed(9000));
    }

    void followsItsSettings()
    {
        struct Picture
        {
            QSize size;
            int red, green, blue;
        };
        const auto picture = [&](auto set) {
            CCameraRawObj decoder(m_dng.toStdWString().c_str());
            RawDecodeParam param = defaults(decoder);
            set(param);
            decoder.SetDecodeParam(param);
            decoder.UnpackFile();
            decoder.ConvertRawToRGB();
            decoder.SetDecodeParam_Exposure(param);
            Target image;
            SRawDecodeCB callbacks = callbacksFor(image);
            decoder.GetDecodedImage(callbacks);
            const quint16 *const pixel = image.samples.data() + 3 * (40 * image.width + 20);
            return Picture{{image.width, image.height}, pixel[0], pixel[1], pixel[2]};
        };
        const Picture usual = picture([](RawDecodeParam &) {});
        QCOMPARE(usual.size, QSize(48, 64));
        QCOMPARE(picture([](RawDecodeParam &param) { param.userFlip = 0; }).size, QSize(64, 48));
        QVERIFY(picture([](RawDecodeParam &param) { param.exposure = 1; }).green > usual.green);
        QVERIFY(picture([](RawDecodeParam &param) { param.saturation = 128; }).green > usual.green);
        QVERIFY(picture([](RawDecodeParam &param) { param.shadow = 50; }).green < usual.green);
        QVERIFY(picture([](RawDecodeParam &param) { param.shadow = -50; }).green > usual.green);
        const auto lit = [&](double blue) { // by a light with this amount of blue
            return picture([blue](RawDecodeParam &param) {
                param.autoWhiteBalance = param.cameraWhiteBalance = 0;
                param.channelModifier[0] = param.channelModifier[1] = 1;
                param.channelModifier[2] = blue;
            });
        };
        const Picture white = lit(1), bluish = lit(2);
        QVERIFY(double(bluish.blue) / bluish.red < 0.9 * white.blue / white.red);
    }

    void comparesExposures()
    {
        QVERIFY(qAbs(IURawDecoderObj::AdjustISOValue(125) - 125.8925) < 1e-4);
        QVERIFY(qAbs(IURawDecoderObj::CalculateEV(100, 1.0 / 125, 8) - 12.9657) < 1e-4);
        QVERIFY(qAbs(IURawDecoderObj::GetTranslatedExposureTime(100, 1.0 / 125, 8) - 0.000125) < 1e-7);
        QCOMPARE(IURawDecoderObj::GetTranslatedExposureTime(100, 1.0 / 125, 0), 0.0);
    }

private:
    QTemporaryDir m_folder;
    QString m_dng;
    QString m_text;
};
GLINTMARK_TEST(RawDecoderTest)
#include "RawDecoderTest.moc"
