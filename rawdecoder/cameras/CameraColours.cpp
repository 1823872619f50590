#include "rawdecoder/cameras/CameraColours.h"

#include "rawdecoder/develop/ColourMatrix.h"

namespace rawdecoder {

namespace {

/// Reduces a camera name to what identifies it: makers write the same name with or without blanks and series names.
std::string comparable(std::string_view name)
{
    std::string text;
    constexpr std::string_view series = "FinePix";
    for (std::size_t i = 0; i < name.size(); ++i) {
        if (name.substr(i, series.size()) == series)
            i += series.size() - 1;
        else if (name[i] != ' ')
            text += name[i] >= 'A' && name[i] <= 'Z' ? char(name[i] + 32) : name[i];
    }
    return text;
}

}

std::array<std::array<double, 3>, 4> CameraColours::cameraFromXyz() const
{
    std::array<std::array<double, 3>, 4> rows;
    for (int c = 0; c < 4; ++c)
        for (int k = 0; k < 3; ++k)
            rows[c][k] = matrix[c * 3 + k] / 10000.0;
    return rows;
}

const CameraColours *findCameraColours(std::string_view make, std::string_view model)
{
    const std::string wanted = comparable(std::string(make).append(" ").append(model));
    const CameraColours *best = nullptr;
    std::size_t bestLength = 0;
    for (std::size_t i = 0; i < camera_colors_count; ++i) {
        std::string_view names = camera_colors[i].names;
        while (!names.empty()) {
            const std::string_view name = names.substr(0, names.find('|'));
            names.remove_prefix(std::min(name.size() + 1, names.size()));
            // Most makes already differ in their first letter.
            if ((name[0] | 32) != wanted[0])
                continue;
            const std::string key = comparable(name);
            if (key.size() > bestLength && startsWith(wanted, key)) {
                best = &camera_colors[i];
                bestLength = key.size();
            }
        }
    }
    return best;
}

void adobe_coeff(RawScan &scan, std::string_view make, std::string_view model)
{
    const CameraColours *const camera = findCameraColours(make, model);
    if (!camera)
        return;
    scan.known = camera;
    if (camera->matrix[0] == 0)
        return;
    Identity &id = scan.id;
    const int colors = std::clamp(id.colors, 1, 4);
    id.camera_from_xyz = camera->cameraFromXyz();
    const CameraColour colour = cam_xyz_coeff(id.camera_from_xyz, colors);
    id.rgb_from_camera = colour.srgbFromCamera;
    id.daylight_multipliers = colour.daylightMultipliers;
    id.use_raw_color = false;
}

void simple_coeff(Identity &id, int index)
{
    constexpr float matrices[3][12] = {
        {2.25f, 0.75f, -1.75f, -0.25f, -0.25f, 0.75f, 0.75f, -0.25f, -0.25f, -1.75f, 0.75f, 2.25f},
        {1.893f, -0.418f, -0.476f, -0.495f, 1.773f, -0.278f, -1.017f, -0.655f, 2.672f},
        {-1.936280f, 1.800443f, -1.448486f, 2.584324f, 1.405365f, -0.524955f, -0.289090f, 0.408680f, -1.204965f, 1.082304f, 2.941367f, -1.818705f},
    };
    const int colors = std::clamp(id.colors, 1, 4);
    for (int row = 0; row < 3; ++row)
        for (int c = 0; c < colors; ++c)
            id.rgb_from_camera[row][c] = matrices[index - 1][row * colors + c];
    id.use_raw_color = false;
}

}
