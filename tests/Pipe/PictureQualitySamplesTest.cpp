/*
 * Measures on real photos whether noise removal and automatic correction bring a spoilt picture
 * closer to the original. Each photo is read at half size as the reference, spoilt by noise or
 * darkening, and sent through the filter in a Bench. The result is then compared with the
 * reference by mean square error or by distance in L*a*b*. Photo holds samples from 0 to 1, and
 * filtered() converts them to the 16-bit range of the pipeline and back.
 */
#include "Pipe/FilterBench.h"

#include "Pipe/detail/NoiseRemovalFilter.h"
#include "Pipe/tone/AutoCorrectionFilter.h"
#include "core/image/color/ColorSpaces.h"

#include <QImage>

#include <cmath>
#include <random>

/// Filters that analyse the picture, applied to real photos.
class PictureQualitySamplesTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<FilterRoom> m_room;

private slots:
    void initTestCase()
    {
        if (TestSupport::samplesFolder().isEmpty())
            QSKIP("no samples");
        m_room = std::make_unique<FilterRoom>();
    }
    void cleanupTestCase() { m_room.reset(); }

    void noiseGoesAndThePictureStays_data() { photos(); }
    void noiseGoesAndThePictureStays();
    void darkPicturesComeBack_data() { photos(); }
    void darkPicturesComeBack();

private:
    // Both tests share this table. Qt calls the function with the suffix _data first and then runs
    // the test once per row.
    static void photos()
    {
        QTest::addColumn<QString>("file");
        for (const char *file : {"canon-eos-350d.jpg", "canon-powershot-g2.jpg", "pentax-ist-dl.jpg", "panasonic-lc40.jpg", "window-bracket-3.jpg"})
            QTest::newRow(file) << file;
    }
};

namespace {

/// Samples from 0 to 1, pixel by pixel.
struct Photo
{
    Photo(QSize size) : size(size), samples(size_t(size.width()) * size_t(size.height()) * 3) {}
    /// Reads the file at half its size, which removes its own noise.
    static Photo halved(const QString &file)
    {
        const QImage image(TestSupport::samplesFolder() + '/' + file);
        const QImage small = image.scaled(image.size() / 2, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).convertToFormat(QImage::Format_RGB32);
        Photo photo(small.size());
        for (int y = 0; y < small.height(); ++y) {
            for (int x = 0; x < small.width(); ++x) {
                const QRgb pixel = small.pixel(x, y);
                photo.at(x, y, 0) = qRed(pixel) / 255.0;
                photo.at(x, y, 1) = qGreen(pixel) / 255.0;
                photo.at(x, y, 2) = qBlue(pixel) / 255.0;
            }
        }
        return photo;
    }
    // Samples are stored row by row with three channels side by side. In a photo 100 wide, (3, 2)
    // in channel 1 is at (2 * 100 + 3) * 3 + 1 = 610.
    double &at(int x, int y, int c) { return samples[(size_t(y) * size_t(size.width()) + size_t(x)) * 3 + size_t(c)]; }
    double at(int x, int y, int c) const { return const_cast<Photo *>(this)->at(x, y, c); }
    Photo changed(const std::function<double(double)> &change) const
    {
        Photo photo = *this;
        std::ranges::transform(samples, photo.samples.begin(), change);
        return photo;
    }
    /// Saves the picture for inspection.
    void keep(const QString &name) const
    {
        // Nothing is written unless the variable names a folder, so normal runs leave no files
        // behind.
        const QString folder = qEnvironmentVariable("GLINTMARK_KEEP_PICTURES");
        if (folder.isEmpty())
            return;
        QImage image(size, QImage::Format_RGB32);
        // Adding 0.5 rounds to the nearest step, so 0.5 becomes 128. Filtered or blurred values
        // are clamped first, so that they fit a byte.
        const auto byte = [&](int x, int y, int c) { return int(std::clamp(at(x, y, c), 0.0, 1.0) * 255 + 0.5); };
        for (int y = 0; y < size.height(); ++y)
            for (int x = 0; x < size.width(); ++x)
                image.setPixel(x, y, qRgb(byte(x, y, 0), byte(x, y, 1), byte(x, y, 2)));
        image.save(folder + '/' + name + ".png");
    }

    QSize size;
    std::vector<double> samples;
};

Photo filtered(const Photo &photo, PipeFilter *filter, const std::function<void(OptionList &)> &set)
{
    // A position outside the photo gets the colour of the nearest edge pixel, so this can be
    // called for any x and y.
    const auto paint = [&](int x, int y) {
        Color color;
        for (int c = 0; c < 3; ++c)
            color[size_t(c)] = int(65535 * std::clamp(photo.at(std::clamp(x, 0, photo.size.width() - 1), std::clamp(y, 0, photo.size.height() - 1), c), 0.0, 1.0) + 0.5);
        return color;
    };
    Bench bench(filter, jpeg, paint, photo.size);
    set(bench.options);
    bench.showSettings();
    const Picture picture(*bench.stack);
    Photo result(picture.size);
    std::ranges::transform(picture.samples, result.samples.begin(), [](int sample) { return sample / 65535.0; });
    return result;
}

// Both photos must have the same size. If samples differ by 0.03 throughout, the result is 0.0009.
double squareError(const Photo &a, const Photo &b)
{
    double sum = 0;
    for (size_t i = 0; i < a.samples.size(); ++i)
        sum += (a.samples[i] - b.samples[i]) * (a.samples[i] - b.samples[i]);
    return sum / double(a.samples.size());
}

// A Gaussian blur in two passes, first along the rows and then along the columns, which gives the
// same as one pass over a square of 9 by 9 pixels.
Photo blurred(const Photo &photo, double sigma)
{
    Photo result = photo;
    for (const QPoint way : {QPoint(1, 0), QPoint(0, 1)}) {
        // Each pass reads from a copy; otherwise it would pick up neighbours that it has already
        // blurred.
        const Photo before = result;
        for (int y = 0; y < photo.size.height(); ++y) {
            for (int x = 0; x < photo.size.width(); ++x) {
                double sum[3] = {}, weights = 0;
                // Four pixels to each side are enough for the widths used here: at a sigma of 1
                // the outermost weight is exp(-8), about 0.0003.
                for (int i = -4; i <= 4; ++i) {
                    const double weight = std::exp(-i * i / (2 * sigma * sigma));
                    weights += weight;
                    for (int c = 0; c < 3; ++c)
                        sum[c] += weight * before.at(std::clamp(x + i * way.x(), 0, photo.size.width() - 1), std::clamp(y + i * way.y(), 0, photo.size.height() - 1), c);
                }
                // Dividing by the sum of the weights keeps plain areas at their brightness.
                for (int c = 0; c < 3; ++c)
                    result.at(x, y, c) = sum[c] / weights;
            }
        }
    }
    return result;
}

/// Returns the mean distance of linear samples in CIE L*a*b*.
double distance(const Photo &a, const Photo &b)
{
    // The samples are linear, but the conversion with the sRGB profile takes encoded values, so
    // the sRGB curve is applied first.
    const auto encoded = [](double value) { return value <= 0.0031308 ? 12.92 * value : 1.055 * std::pow(value, 1 / 2.4) - 0.055; };
    double sum = 0;
    for (size_t i = 0; i < a.samples.size(); i += 3) {
        Triple lab[2];
        for (const Photo *const photo : {&a, &b}) {
            const double *const rgb = photo->samples.data() + i;
            // The comparison serves as the index, 0 for `a` and 1 for `b`, so the two must be
            // different objects.
            lab[photo == &b] = RGBDtoLab({encoded(rgb[0]), encoded(rgb[1]), encoded(rgb[2])}, profileSRGB);
        }
        sum += std::hypot(lab[0][0] - lab[1][0], lab[0][1] - lab[1][1], lab[0][2] - lab[1][2]);
    }
    return sum / double(a.samples.size() / 3);
}

}

void PictureQualitySamplesTest::noiseGoesAndThePictureStays()
{
    QFETCH(QString, file);
    const Photo clean = Photo::halved(file);
    // The fixed seed gives the same noise on each run, so the measured gain can be compared
    // between runs.
    std::mt19937 random(1);
    std::normal_distribution<double> noise(0, 0.03);
    const Photo noisy = clean.changed([&](double value) { return std::clamp(value + noise(random), 0.0, 1.0); });
    // Samples lie between 0 and 1, so no square error is above this starting value.
    double best = 1;
    // The rival is the blur that suits this photo best, picked by comparing with the clean
    // picture, which the filter never sees.
    for (const double sigma : {0.4, 0.5, 0.6, 0.7, 0.8, 1.0})
        best = std::min(best, squareError(blurred(noisy, sigma), clean));
    const Photo result = filtered(noisy, new NoiseRemovalFilter, [](OptionList &o) { o.set(Options::PCNOn, true); });
    noisy.keep(file + "-noisy");
    result.keep(file + "-cleaned");
    const double gain = 10 * std::log10(best / squareError(result, clean));
    qInfo("%.2f dB nearer than the best blur", gain);
    // One decibel means that the filter's error must be below about 0.79 of the best blur's error.
    QVERIFY(gain > 1);

    // The clean photo must hardly change
    const Photo untouched = filtered(clean, new NoiseRemovalFilter, [](OptionList &o) { o.set(Options::PCNOn, true); });
    // A quarter of the square error is half the amplitude, so on a clean photo the filter may do
    // at most half the harm of the noise.
    QVERIFY(squareError(untouched, clean) < 0.25 * squareError(noisy, clean));
}

void PictureQualitySamplesTest::darkPicturesComeBack()
{
    QFETCH(QString, file);
    // Undoes the sRGB curve, so that the division by 4 below takes away two stops of light and
    // distance() gets linear samples.
    const Photo photo = Photo::halved(file).changed([](double value) { return value <= 0.04045 ? value / 12.92 : std::pow((value + 0.055) / 1.055, 2.4); });
    const Photo dark = photo.changed([](double value) { return value / 4; });
    const auto correct = [](OptionList &o) { o.set(Options::pcenabled, true); };
    const Photo corrected = filtered(photo, new AutoCorrectionFilter, correct), broughtBack = filtered(dark, new AutoCorrectionFilter, correct);
    const double lost = distance(dark, photo), left = distance(broughtBack, photo), change = distance(corrected, photo);
    qInfo("darkened by %.1f, back to %.1f; the original changes by %.1f", lost, left, change);
    // Half the loss must be made up: if darkening moved the picture by 20, at most 10 may remain.
    QVERIFY(left < lost / 2);
    // A photo that wasn't darkened may be changed too, but only to a limited extent.
    QVERIFY(change < 12);
}

GLINTMARK_TEST(PictureQualitySamplesTest)
#include "PictureQualitySamplesTest.moc"
