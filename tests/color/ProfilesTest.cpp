/*
 * Checks conversions between profiles against numbers that can be worked out by hand, and also how
 * profiles and transforms are found, shared and replaced when unfit. Many tests go through
 * converted(), which fills a small picture, gets a transform from ICCManager, applies it in place
 * and reads the result. Others compare that path with those for QImage and interleaved pictures,
 * or write profiles of their own with lcms2 and load them by path. A test that uses ICCManager or
 * the preferences first creates a ColorRoom, whose destructor also runs when a QVERIFY leaves the
 * function early.
 */
#include "ColorRoom.h"
#include "core/settings/Preferences.h"

#include "color/CameraToneCurve.h"
#include "color/Vuzuduza.h"
#include "color/ZuravConversion.h"
#include "color/profiles/EmbeddedProfile.h"
#include "color/profiles/SoftProofingDataController.h"
#include "color/profiles/WorkingProfiles.h"

#include <QFileInfo>
#include <QImage>
#include <QMap>

#include <cmath>
#include <thread>

#include <lcms2.h>

class ProfilesTest : public QObject
{
    Q_OBJECT

    static Color converted(const Color &color, const BString &from, const BString &to, int flags = ICCTransform::PlanarWords)
    {
        const BString names[] = {from, to};
        const auto transform = ICCManager::instance()->getTransform(2, names, true, flags);
        const auto image = pictureOf(color);
        // Failure is reported as a colour of -1, and a picture that came out uneven as -2 below.
        // No quint16 sample can have these values.
        if (!transform || !transform->Apply(image.get()))
            return {-1, -1, -1};
        const auto *const corner = image->data16; // the padding is converted, too
        const qsizetype plane = image->planeBytes / 2;
        // Compares the start of the buffer with the last pixel of the 20 by 3 picture, so a
        // conversion that stops early or treats some pixels differently is noticed.
        return Color{corner[0], corner[plane], corner[2 * plane]} == colorAt(*image, 19, 2) ? colorAt(*image, 19, 2) : Color{-2, -2, -2};
    }

private slots:
    void convertsKnownColors()
    {
        const ColorRoom room;
        const BString linear = ICCManager::linearProfile;
        struct Case { const char *from; Color color; Color inLinear; };
        // The greys follow from the curves alone. For srgb.icm, 0.5 becomes ((0.5 + 0.055) /
        // 1.055)^2.4 = 0.214, which is 14028 of 65535. For L* 50 it is ((50 + 16) / 116)^3 =
        // 0.184, or 12071.
        static constexpr Case cases[] = {
            {"srgb.icm", {65535, 65535, 65535}, {65535, 65535, 65535}},
            {"srgb.icm", {0, 0, 0}, {0, 0, 0}},
            {"srgb.icm", {32768, 32768, 32768}, {14028, 14028, 14028}},
            {"srgb.icm", {65535, 0, 0}, {34686, 6441, 1105}}, // .5293 .0983 .0169
            {"Adobe.icm", {32768, 32768, 32768}, {14272, 14272, 14272}},
            {"LStar-RGB.icc", {32768, 32768, 32768}, {12071, 12071, 12071}}, // L* 50
            {"ProPhotoRGB.icm", {32768, 0, 0}, {18810, 0, 0}},
        };
        for (const Case &test : cases) {
            QVERIFY(isNear(converted(test.color, test.from, linear), test.inLinear, 25));
            // The way back needs a wider tolerance, because encoding stretches errors near black:
            // the sRGB curve multiplies by 12.92 there, so a linear error of 5 grows to about 65.
            QVERIFY(isNear(converted(test.inLinear, linear, test.from), test.color, 90));
            // lcms2 calculates this in a different way, with the same result.
            QVERIFY(isNear(converted(test.color, test.from, linear, ICCTransform::PlanarWords + 1 + 2), test.inLinear, 25));
        }
    }

    void everyWorkingSpaceLeadsBackToTheColor()
    {
        const ColorRoom room;
        // Runs from -1 up to and including size(), so indices outside the table must give a usable
        // space as well.
        for (int i = -1; i <= int(workingProfiles().size()); ++i) {
            const BString space = ICCManager::workingSpace(i);
            // Close to grey on purpose: a strong colour could lie outside one of the smaller
            // spaces, be clipped there and not come back.
            const Color color{21000, 30000, 26000};
            QVERIFY2(isNear(converted(converted(color, ICCManager::linearProfile, space), space, ICCManager::linearProfile), color, 40),
                     qPrintable(space));
        }
        QCOMPARE(ICCManager::workingSpace(1000), BString(ICCManager::linearProfile));
        // The display names in the table must equal the names stored inside the profiles, so one
        // can't be changed without the other.
        for (const WorkingProfile &profile : workingProfiles())
            QCOMPARE(EmbeddedProfile::inspect(ICCManager::instance()->getProfile(profile.file)->data()).name, profile.displayName);
    }

    void convertsScreenPictures()
    {
        const ColorRoom room;
        const BString names[] = {"Adobe.icm", "srgb.icm"};
        const auto transform = ICCManager::instance()->getTransform(2, names, true, ICCTransform::Pixels32 | 1);
        QImage image(3, 2, QImage::Format_ARGB32);
        image.fill(qRgba(10, 10, 10, 77));
        image.setPixel(1, 1, qRgba(150, 100, 50, 77));
        QVERIFY(transform->ApplyToQImage(&image));
        // Red rises because the primaries differ: 150 and 100 are 0.311 and 0.128 as light, 1.398
        // * 0.311 - 0.398 * 0.128 = 0.384, and srgb.icm encodes that as 167. Alpha must stay at
        // 77.
        QCOMPARE(image.pixel(1, 1), qRgba(167, 100, 42, 77)); // calculated from the primaries
        QCOMPARE(qAlpha(image.pixel(0, 0)), 77);
        // 10 of 255 is about 0.0008 as light in Adobe.icm, and 0.0008 * 12.92 * 255 is about 2.7,
        // hence 3.
        QVERIFY(qAbs(qRed(image.pixel(0, 0)) - 3) <= 1); // small differences in shadows are preserved

        QImage profiled;
        // Multiplying by 257 spreads 8 bits over 16, as 255 * 257 = 65535. The loop below then
        // compares blue, green and red in turn.
        pictureOf({150 * 257, 100 * 257, 50 * 257}, 3, 2)->convertToImageProfiled(profiled, names[0], names[1], nullptr, false);
        for (int shift : {0, 8, 16})
            QVERIFY(qAbs(int(profiled.pixel(2, 1) >> shift & 255) - int(qRgb(167, 100, 42) >> shift & 255)) <= 1);
    }

    void convertsEachPixelAlike()
    {
        // Pictures for the screen and for the pipeline, copied and in place, by either engine: the
        // result of a pixel doesn't depend on the others.
        const ColorRoom room;
        const BString names[] = {"Adobe.icm", "srgb.icm"};
        // Each value is a multiple of 257 and stays between 60 and 210 before the multiplication,
        // so the 8-bit picture holds exactly the same colours as the two 16-bit ones.
        const auto colorOf = [](int x, int y) { return Color{(60 + 25 * x) * 257, (200 - 30 * y) * 257, (90 + 10 * x + 15 * y) * 257}; };
        constexpr int width = 7, height = 4;
        const auto planar = pictureOf({0, 0, 0}, width, height);
        BImage interleaved(1, width, height, 3, 2, false, 4);
        QImage screen(width, height, QImage::Format_RGB32);
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x) {
                const Color color = colorOf(x, y);
                for (size_t c = 0; c < 3; ++c) {
                    // Here planeBytes is added before the cast and so counts bytes. In the
                    // interleaved picture the three samples of a pixel lie side by side instead,
                    // at 3 * x + c.
                    reinterpret_cast<quint16 *>(planar->scanlines[y] + qsizetype(c) * planar->planeBytes)[x] = quint16(color[c]);
                    reinterpret_cast<quint16 *>(interleaved.scanlines[y])[3 * size_t(x) + c] = quint16(color[c]);
                }
                screen.setPixel(x, y, qRgb(color[0] / 257, color[1] / 257, color[2] / 257));
            }
        const ICCManager &colors = *ICCManager::instance();
        QMap<QString, QImage> results;
        for (const int intent : {1, 2, 4}) { // lcms2 is used for the last two
            // The reference points into the map, so the conversion in place changes the stored
            // result. The copy keeps the screen picture as the unchanged source for the next
            // intent.
            QImage &image = results[QString("in place %1").arg(intent)] = screen.copy();
            QVERIFY(colors.getTransform(2, names, true, ICCTransform::Pixels32 | intent)->ApplyToQImage(&image));
        }
        // The cast gives the first pair the type const BImage *, which the second entry must
        // share.
        for (const auto &[name, source] : {std::pair("planar", static_cast<const BImage *>(planar.get())), {"interleaved", &interleaved}}) {
            QImage &image = results[name] = QImage(width, height, QImage::Format_RGB32);
            // A missing source profile must make apply() return false, and the same image must
            // still be usable for the proper call that follows.
            QVERIFY(!colors.apply(*source, image, room.file("gone.icc"), names[1], 0, ICCTransform::never));
            QVERIFY(colors.apply(*source, image, names[0], names[1], 0, ICCTransform::never));
        }
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x) {
                // The reference is a picture filled with this one colour, so neighbours can't
                // influence it. Dividing by 257 brings it back to 8 bits for the comparison.
                const Color alone = converted(colorOf(x, y), names[0], names[1]);
                for (auto result = results.cbegin(); result != results.cend(); ++result) {
                    const QRgb pixel = result->pixel(x, y);
                    QVERIFY2(isNear({qRed(pixel), qGreen(pixel), qBlue(pixel)}, {alone[0] / 257, alone[1] / 257, alone[2] / 257}, 2), qPrintable(result.key()));
                }
            }
    }

    void remembersProofProfiles()
    {
        const ColorRoom room;
        const auto names = [] {
            QStringList names;
            for (const QString &path : SoftProofingDataController::profileList())
                names += QFileInfo(path).fileName();
            return names;
        };
        QCOMPARE(names(), QStringList({"srgb.icm", "Adobe.icm"}));
        const QString apple = ICCManager::instance()->pathOf("Apple.icm"), adobe = ICCManager::instance()->pathOf("Adobe.icm");
        const auto proof = [](const QString &path) {
            Preferences::change([&](Preferences &preferences) {
                preferences.softProofingProfile = path;
                preferences.useSoftProofing = true;
            });
        };
        // The profile in use is part of the first list saved, so soft proofing stays on after that
        // call.
        proof(apple);
        // A moved profile is found among the program's own. A missing one isn't listed.
        QVERIFY(SoftProofingDataController::save({apple, "/elsewhere/PAL.icm", room.file("gone.icc")}));
        QCOMPARE(names(), QStringList({"Apple.icm", "PAL.icm"}));
        QVERIFY(SoftProofingDataController::containsProfile(apple) && !SoftProofingDataController::containsProfile(adobe));
        QVERIFY(Preferences::current()->useSoftProofing);
        // This list lacks Apple.icm, which is in use for proofing. Saving it must therefore turn
        // soft proofing off and clear the chosen profile.
        QVERIFY(SoftProofingDataController::save({adobe}));
        QVERIFY(!Preferences::current()->useSoftProofing);
        QCOMPARE(Preferences::current()->softProofingProfile, BString());
    }

    void convertsToLabAndBack()
    {
        const ColorRoom room;
        const ICCManager &colors = *ICCManager::instance();
        const SZuravParam &linear = *colors.getProfile(ICCManager::linearProfile)->rgbToXyzParam();
        struct Case { Color rgb; Color lab; };
        // L* 100 is stored as 65280, so one unit is 652.8, and 32768 means zero for a and b. For
        // 300 the light is 300 / 65535 = 0.00458, below the limit of 0.008856 where the cube root
        // begins; 903.3 * 0.00458 = 4.135, and times 652.8 that is 2699.
        static constexpr Case cases[] = {
            {{0, 0, 0}, {0, 32768, 32768}},
            {{65535, 65535, 65535}, {65280, 32768, 32768}},
            {{12071, 12071, 12071}, {32640, 32768, 32768}},
            {{300, 300, 300}, {2699, 32768, 32768}}, // on the linear part of the curve
        };
        for (const Case &test : cases) {
            const auto image = pictureOf(test.rgb);
            CZuravConversion::ConvertMatrixRgbToLab(image.get(), linear.whitePoint, linear.rgbToXyz);
            QVERIFY(isNear(colorAt(*image, 5, 1), test.lab, 12));
            const BString names[] = {ICCManager::labProfile, ICCManager::linearProfile};
            // Works on the Lab values that the line above left in the same picture, so an error in
            // either direction shows up.
            QVERIFY(colors.getTransform(2, names, true, ICCTransform::PlanarWords)->ApplyFast(image.get(), ICCTransform::never, 0, 0, true, 0));
            QVERIFY(isNear(colorAt(*image, 5, 1), test.rgb, 12));
        }
        UPixelF lab;
        CZuravConversion::Lab16ToLabF({65280, 32768, 32768}, &lab);
        QCOMPARE(lab, (UPixelF{100, 0, 0}));
    }

    void profilesGoByNameAndContent()
    {
        const ColorRoom room;
        const ICCManager &colors = *ICCManager::instance();
        const QByteArray adobe = colors.getProfile("Adobe.icm")->data(), apple = colors.getProfile("Apple.icm")->data();
        // The same name with different data must give different profiles, so the name alone can't
        // be the key. Repeating both name and data must return the object made before.
        const auto first = colors.getProfile("srgb.icm", &adobe), second = colors.getProfile("srgb.icm", &apple);
        QCOMPARE(first->data(), adobe);
        QCOMPARE(second->data(), apple);
        QCOMPARE(colors.getProfile("srgb.icm", &adobe), first);
        // Without data the name again means the program's own file, whatever contents were passed
        // under that name earlier.
        QVERIFY(colors.getProfile("srgb.icm")->data() != adobe);
        QVERIFY(colors.getProfile(room.file("missing.icc")).isNull());
        QVERIFY(colors.getProfile("/dev/zero").isNull()); // it never ends
        const QByteArray noProfile("no profile at all");
        QVERIFY(colors.getProfile("broken", &noProfile).isNull());
        QVERIFY(ICCManager::validOutputProfile(colors.pathOf("srgb.icm")));
        QVERIFY(!ICCManager::validInputProfile(colors.pathOf(ICCManager::labProfile)));
    }

    void theMonitorProfileFallsBackToTheDefault()
    {
        const ColorRoom room;
        const ICCManager &colors = *ICCManager::instance();
        BString name;
        const auto useProfile = [](const BString &profile) {
            Preferences::change([&](Preferences &preferences) {
                // Otherwise the monitor of the machine that runs the test could decide the result.
                preferences.useSystemProfile = false;
                preferences.monitorProfile = profile;
            });
        };
        useProfile("Apple.icm");
        QVERIFY(colors.getMonitorProfile(name));
        QCOMPARE(name, BString("Apple.icm"));
        // Can still be opened, but its curves are missing.
        const QString whole = colors.pathOf("Apple.icm"), cut = room.file("cut.icc");
        // The order matters: copy() takes over the permissions of the source, which may be
        // read-only, so the file is made writable before resize() cuts off its last 100 bytes.
        QVERIFY(QFile::copy(whole, cut) && QFile::setPermissions(cut, QFile::ReadOwner | QFile::WriteOwner) && QFile::resize(cut, QFileInfo(whole).size() - 100));
        // A file that doesn't exist, a profile that isn't RGB and one that is damaged must all
        // lead to the default. The call still succeeds, and the name it returns tells which
        // profile is really used.
        for (const BString &unfit : {BString(room.file("gone.icc")), BString(ICCManager::labProfile), BString(cut)}) {
            useProfile(unfit);
            QVERIFY(colors.getMonitorProfile(name));
            QCOMPARE(name, ICCManager::getDefaultMonitorProfileName());
        }
    }

    /// As in the profiles of calibrated monitors.
    void eachChannelMayHaveACurveOfItsOwn()
    {
        const ColorRoom room;
        // This is D50, the white to which ICC profiles refer. Neutral grey thus means equal light
        // in all three channels, and only the curves make the numbers differ.
        const cmsCIExyY white{0.3457, 0.3585, 1};
        const cmsCIExyYTRIPLE primaries{{0.64, 0.33, 1}, {0.3, 0.6, 1}, {0.15, 0.06, 1}};
        cmsToneCurve *curves[] = {cmsBuildGamma(nullptr, 1.8), cmsBuildGamma(nullptr, 2.2), cmsBuildGamma(nullptr, 2.6)};
        cmsHPROFILE profile = cmsCreateRGBProfile(&white, &primaries, curves);
        const QString monitor = room.file("monitor.icc");
        QVERIFY(cmsSaveProfileToFile(profile, QFile::encodeName(monitor).constData()));
        cmsCloseProfile(profile);
        // The profile keeps its own copies of the curves, and it has been saved and closed by now.
        cmsFreeToneCurveTriple(curves);
        const Color grey{14028, 14028, 14028};
        const Color shown = converted(grey, ICCManager::linearProfile, monitor);
        // Encoding uses the inverse of each gamma: 14028 / 65535 = 0.214 gives about 27830 for
        // 1.8, 32520 for 2.2 and 36220 for 2.6. Using one curve for all channels would miss by
        // thousands.
        for (const auto &[channel, gamma] : {std::pair(0, 1.8), {1, 2.2}, {2, 2.6}})
            QVERIFY2(std::abs(shown[size_t(channel)] - 65535 * std::pow(14028 / 65535.0, 1 / gamma)) < 60, qPrintable(QString::number(shown[size_t(channel)])));
        QVERIFY(isNear(converted(shown, monitor, ICCManager::linearProfile), grey, 40));

        // The same profile must also work for 8-bit screen pictures, so the last pixel of one is
        // compared with the 16-bit result.
        const Color color{150 * 257, 100 * 257, 50 * 257}, alone = converted(color, monitor, "srgb.icm");
        const BString names[] = {monitor, "srgb.icm"};
        QImage image(3, 2, QImage::Format_RGB32);
        image.fill(qRgb(150, 100, 50));
        QVERIFY(ICCManager::instance()->getTransform(2, names, true, ICCTransform::Pixels32 | 1)->ApplyToQImage(&image));
        const QRgb pixel = image.pixel(2, 1);
        QVERIFY2(isNear({qRed(pixel), qGreen(pixel), qBlue(pixel)}, {alone[0] / 257, alone[1] / 257, alone[2] / 257}, 2), qPrintable(QString::number(pixel, 16)));
    }

    /// As in the profiles of scanners and printers: one table for photos, one for exact colours.
    void tablesGoBeforeTheMatrix()
    {
        const ColorRoom room;
        const cmsCIExyYTRIPLE primaries{{0.64, 0.33, 1}, {0.3, 0.6, 1}, {0.15, 0.06, 1}};
        cmsToneCurve *const curve = cmsBuildGamma(nullptr, 1.8);
        cmsToneCurve *const curves[] = {curve, curve, curve};
        cmsHPROFILE profile = cmsCreateRGBProfile(cmsD50_xyY(), &primaries, curves);
        // One curve serves all three channels, so it is freed once; cmsFreeToneCurveTriple() would
        // free it three times.
        cmsFreeToneCurve(curve);
        // Set before the tables are written, because lcms2 chooses the format of a table by the
        // profile version.
        cmsSetProfileVersion(profile, 2.4);
        const double white[] = {cmsD50_XYZ()->X, cmsD50_XYZ()->Y, cmsD50_XYZ()->Z};
        // Both tables are linear, unlike the matrix part with its gamma of 1.8, and the second
        // gives half the light. The result therefore shows which part was used: grey 32768 stays
        // 32768 with the first, becomes 16384 with the second, and would be about 18820 by the
        // matrix.
        for (const auto &[tag, light] : {std::pair(cmsSigAToB0Tag, 1.0), {cmsSigAToB1Tag, 0.5}}) { // without the curves
            std::vector<cmsUInt16Number> corners;
            // A table with two points per channel needs just its 8 corners, with the first channel
            // varying slowest. Corner 5 is 101 in binary: it gets the X and Z of white, and 0 for
            // Y. In this encoding 32768 stands for 1.0.
            for (int corner = 0; corner < 8; ++corner)
                for (int channel = 0; channel < 3; ++channel)
                    corners.push_back(cmsUInt16Number((corner >> (2 - channel) & 1) * white[channel] * light * 32768));
            cmsPipeline *const table = cmsPipelineAlloc(nullptr, 3, 3);
            // The pipeline owns the stage once it is inserted, and cmsWriteTag() stores a copy, so
            // freeing the pipeline releases both.
            QVERIFY(cmsPipelineInsertStage(table, cmsAT_END, cmsStageAllocCLut16bit(nullptr, 2, 3, 3, corners.data())) && cmsWriteTag(profile, tag, table));
            cmsPipelineFree(table);
        }
        const QString scanner = room.file("scanner.icc");
        QVERIFY(cmsSaveProfileToFile(profile, QFile::encodeName(scanner).constData()));
        cmsCloseProfile(profile);
        constexpr int relative = 4;
        const Color grey{32768, 32768, 32768};
        QVERIFY(isNear(converted(grey, scanner, ICCManager::linearProfile), grey, 60));
        QVERIFY(isNear(converted(grey, scanner, ICCManager::linearProfile, ICCTransform::Planar | ICCTransform::Words | relative), {16384, 16384, 16384}, 60));
    }

    void threadsShareOneTransform()
    {
        const ColorRoom room;
        for (const int flags : {int(ICCTransform::PlanarWords), ICCTransform::PlanarWords + 2}) {
            // Sized before the threads start, so that each thread writes only its own elements and
            // no lock is needed.
            std::vector<QSharedPointer<ICCTransform>> transforms(8);
            std::vector<Color> results(8);
            std::vector<std::thread> threads;
            for (size_t i = 0; i < transforms.size(); ++i) {
                // The index is captured by value, since the loop changes it while the threads run.
                // Each thread has a red of its own, from 0 to 56000, so a mix-up between them
                // would be visible.
                threads.emplace_back([&, i] {
                    const BString names[] = {"Adobe.icm", "PAL.icm"};
                    transforms[i] = ICCManager::instance()->getTransform(2, names, true, flags);
                    const auto image = pictureOf({int(i) * 8000, 30000, 40000}, 300, 200);
                    transforms[i]->Apply(image.get());
                    results[i] = colorAt(*image, 299, 199);
                });
            }
            // All threads are joined before anything is checked: a failing QCOMPARE returns at
            // once, and destroying a thread that wasn't joined ends the program.
            for (std::thread &thread : threads)
                thread.join();
            for (size_t i = 0; i < transforms.size(); ++i) {
                // All threads must have received the same object, even though they asked for it at
                // about the same time.
                QCOMPARE(transforms[i], transforms[0]);
                QCOMPARE(results[i], converted({int(i) * 8000, 30000, 40000}, "Adobe.icm", "PAL.icm", flags));
            }
        }
    }

    void toneTables()
    {
        const auto curve = CameraToneCurve::lut(10);
        QCOMPARE(curve[0], 0);
        QCOMPARE(curve[10460], 17073);
        QCOMPARE(curve[65535], 65535);
        QVERIFY(!CameraToneCurve::lut(0));
        // One value from the middle of each curve from 5 to 10 tells them apart, except 8 and 10,
        // which agree at this point. Curve 6 hardly lifts it, from 17432 to 17599.
        QList<int> middles;
        for (int number = 5; number <= 10; ++number)
            middles += CameraToneCurve::lut(number)[17432];
        QCOMPARE(middles, (QList<int>{22138, 17599, 26541, 27311, 28383, 27311}));

        const CGammaLut &srgb = Vuzuduza::sRgbLut();
        // The inverse table decodes and the other encodes, with the same pair of numbers as for
        // srgb.icm in convertsKnownColors().
        QVERIFY(qAbs(srgb.inverseLut[32768] - 14028) <= 2);
        QVERIFY(qAbs(srgb.lut[14028] - 32768) <= 4);

        std::vector<quint16> samples(65536), back(65536);
        std::vector<float> floats(65536);
        for (size_t i = 0; i < samples.size(); ++i)
            samples[i] = quint16(i);
        // With 16383 as white, larger samples become floats above 1, up to about 4. They must not
        // be clipped, or the way back wouldn't restore all 65536 values.
        Vuzuduza::convert_16UToF(floats.data(), samples.data(), 16383, samples.size());
        Vuzuduza::convert_FTo16U(back.data(), floats.data(), 16383, samples.size());
        QCOMPARE(floats[16383], 1.0f);
        QCOMPARE(back, samples);
    }

    void makesWholePicturesBrighter()
    {
        const auto image = pictureOf({100, 40000, 1});
        // An exposure of 1 doubles the light: 100 becomes 200 and 1 becomes 2, while 40000 would
        // be 80000 and stops at 65535 instead of wrapping round.
        Vuzuduza::applyExposure(image.get(), 1);
        QCOMPARE(colorAt(*image, 19, 2), (Color{200, 65535, 2}));
    }
};

GLINTMARK_TEST(ProfilesTest)
#include "ProfilesTest.moc"
