// Writes the colour profiles that come with the program into a folder, from the published primaries, whites and tone curves
// of the spaces.
#include <lcms2.h>

#include <cmath>
#include <cstdio>
#include <cstring>
#include <memory>
#include <string>
#include <vector>

namespace {

struct Deleter
{
    void operator()(void *profile) const { cmsCloseProfile(profile); }
    void operator()(cmsToneCurve *curve) const { cmsFreeToneCurve(curve); }
    void operator()(cmsMLU *text) const { cmsMLUfree(text); }
};
using Profile = std::unique_ptr<void, Deleter>;
using Curve = std::unique_ptr<cmsToneCurve, Deleter>;

// Tone curves without a name are powers.
double srgb(double v) { return v <= 0.04045 ? v / 12.92 : std::pow((v + 0.055) / 1.055, 2.4); }
double lightness(double v) { return v <= 0.08 ? v * 100 / 903.2963 : std::pow((v + 0.16) / 1.16, 3); }
double camcorder(double v) { return v <= 0.081 ? v / 4.5 : std::pow((v + 0.099) / 1.099, 1 / 0.45); }

constexpr cmsCIExyY D50{0.3457, 0.3585, 1}, D65{0.3127, 0.3290, 1}, C{0.3101, 0.3162, 1}, E{1 / 3.0, 1 / 3.0, 1};
constexpr double adobeGamma = 563 / 256.0;

struct Space
{
    const char *file;
    const char *name;
    cmsCIExyY white;
    double primaries[6]; ///< x and y of red, green and blue
    double gamma;
    double (*curve)(double);
};

constexpr Space spaces[] = {
    {"Glintmark Linear RGB.icc", "Glintmark Linear RGB", D50, {0.7347, 0.2653, 0.1596, 0.8404, 0.0366, 0.0001}, 1.0, nullptr},
    {"DefaultMonitor.icm", "Monitor (sRGB)", D65, {0.64, 0.33, 0.30, 0.60, 0.15, 0.06}, 0, srgb},
    {"Adobe.icm", "Adobe RGB (1998)", D65, {0.64, 0.33, 0.21, 0.71, 0.15, 0.06}, adobeGamma, nullptr},
    {"srgb.icm", "sRGB", D65, {0.64, 0.33, 0.30, 0.60, 0.15, 0.06}, 0, srgb},
    {"ProPhotoRGB.icm", "Pro Photo RGB", D50, {0.7347, 0.2653, 0.1596, 0.8404, 0.0366, 0.0001}, 1.8, nullptr},
    {"LStar-RGB.icc", "L-Star RGB", D50, {0.67, 0.33, 0.21, 0.71, 0.14, 0.08}, 0, lightness},
    {"Apple.icm", "Apple RGB", D65, {0.625, 0.340, 0.280, 0.595, 0.155, 0.070}, 1.8, nullptr},
    {"CIE.icm", "CIERGB", E, {0.735, 0.265, 0.274, 0.717, 0.167, 0.009}, 2.2, nullptr},
    {"ColorMatch.icm", "ColorMatch RGB", D50, {0.630, 0.340, 0.295, 0.605, 0.150, 0.075}, 1.8, nullptr},
    {"NTSC.icm", "NTSC (1953)", C, {0.67, 0.33, 0.21, 0.71, 0.14, 0.08}, 2.2, nullptr},
    {"PAL.icm", "PAL/SECAM", D65, {0.64, 0.33, 0.29, 0.60, 0.15, 0.06}, 2.2, nullptr},
    {"SMPTE-C.icm", "SMPTE-C", D65, {0.630, 0.340, 0.310, 0.595, 0.155, 0.070}, 2.2, nullptr},
    {"WideGamut.icm", "WideGamut RGB", D50, {0.735, 0.265, 0.115, 0.826, 0.157, 0.018}, 2.2, nullptr},
    {"bruce.icm", "Bruce RGB", D65, {0.64, 0.33, 0.28, 0.65, 0.15, 0.06}, 2.2, nullptr},
    {"Ekta Space PS 5, K. Varnel.icc", "Ekta Space PS 5", D50, {0.695, 0.305, 0.260, 0.700, 0.110, 0.005}, 2.2, nullptr},
    {"rimm.icm", "RIMM", D50, {0.7347, 0.2653, 0.1596, 0.8404, 0.0366, 0.0001}, 0, camcorder},
};

Curve curveOf(const Space &space)
{
    if (!space.curve)
        return Curve(cmsBuildGamma(nullptr, std::round(space.gamma * 256) / 256)); // as files of version 2 hold it
    std::vector<cmsUInt16Number> table(1024);
    for (size_t i = 0; i < table.size(); ++i)
        table[i] = cmsUInt16Number(std::lround(65535 * space.curve(double(i) / double(table.size() - 1))));
    return Curve(cmsBuildTabulatedToneCurve16(nullptr, cmsUInt32Number(table.size()), table.data()));
}

Profile profileOf(const Space &space)
{
    const Curve curve = curveOf(space);
    cmsToneCurve *const curves[] = {curve.get(), curve.get(), curve.get()};
    const double *const xy = space.primaries;
    const cmsCIExyYTRIPLE primaries{{xy[0], xy[1], 1}, {xy[2], xy[3], 1}, {xy[4], xy[5], 1}};
    Profile profile(cmsCreateRGBProfile(&space.white, &primaries, curves));
    const std::unique_ptr<cmsMLU, Deleter> name(cmsMLUalloc(nullptr, 1));
    if (!profile || !name || !cmsMLUsetASCII(name.get(), "en", "US", space.name)
        || !cmsWriteTag(profile.get(), cmsSigProfileDescriptionTag, name.get()))
        return nullptr;
    cmsSetProfileVersion(profile.get(), 2.4); // every reader of pictures knows this version
    return profile;
}

bool save(const Profile &profile, const std::string &path)
{
    cmsUInt32Number size = 0;
    if (!profile || !cmsSaveProfileToMem(profile.get(), nullptr, &size))
        return false;
    std::vector<unsigned char> bytes(size);
    if (!cmsSaveProfileToMem(profile.get(), bytes.data(), &size))
        return false;
    // The date of making would make every build another one.
    constexpr unsigned char date[] = {0x07, 0xD0, 0, 1, 0, 1, 0, 0, 0, 0, 0, 0};
    std::memcpy(&bytes[24], date, sizeof date);
    std::FILE *const file = std::fopen(path.c_str(), "wb");
    if (!file)
        return false;
    const bool written = std::fwrite(bytes.data(), 1, bytes.size(), file) == bytes.size();
    return std::fclose(file) == 0 && written;
}

}

int main(int argc, char **argv)
{
    if (argc != 2) {
        std::fprintf(stderr, "usage: %s folder\n", argv[0]);
        return 2;
    }
    const std::string folder = std::string(argv[1]) + '/';
    bool all = save(Profile(cmsCreateLab2Profile(nullptr)), folder + "nklab.icm");
    for (const Space &space : spaces)
        all = save(profileOf(space), folder + space.file) && all;
    if (!all)
        std::fprintf(stderr, "Not all profiles could be written to %s\n", argv[1]);
    return all ? 0 : 1;
}
