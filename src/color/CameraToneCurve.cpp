#include "color/CameraToneCurve.h"

#include "core/tools/Spline.h"

#include <algorithm>
#include <map>
#include <mutex>

namespace {

struct CurveData
{
    int curve;
    const char *x;
    const char *y;
};

constexpr char finePointsX[] = "0, 1497.12, 3252.98, 7171.51, 10460, 18432.3, 28966.5, 45481.3, 65535";
constexpr char finePointsY[] = "0, 978.341, 3291.07, 10556.6, 17072.6, 28496.4, 39149.5, 50905.4, 65535";

constexpr CurveData cameraCurves[] = {
    {5, "0, 687, 2737, 16679, 65535", "0, 419, 2291, 21102, 65535"},
    {6, "0, 2319, 8738, 22118, 65535", "0, 963, 7710, 22487, 65535"},
    {7, "0, 2097.12, 4652.985, 9371.505, 17432.31, 28966.47, 45481.29, 65535",
     "0, 1048.56, 4063.17, 12386.115, 26541.675, 40959.375, 52559.07, 65535"},
    {8, finePointsX, finePointsY},
    {9, "0, 303, 1638, 10460, 65535", "0, 102, 2273, 18298, 65535"},
    {10, finePointsX, finePointsY},
};

std::shared_ptr<const quint16[]> tableThrough(const CurveData &data)
{
    const auto points = Spline::dataFromStrings(QLatin1String(data.x), QLatin1String(data.y), true, 65535);
    Spline spline;
    spline.init(points);
    std::shared_ptr<quint16[]> table(new quint16[65536]);
    for (int i = 0; i < 65536; ++i) {
        double height = 0;
        spline.applySpline(int(points.size()), i / 65535.0, height);
        table[i] = quint16(std::clamp(height * 65535 + 0.5, 0.0, 65535.0));
    }
    return table;
}

}

std::shared_ptr<const quint16[]> CameraToneCurve::lut(int curve)
{
    const auto *const data = std::find_if(std::begin(cameraCurves), std::end(cameraCurves),
                                          [&](const CurveData &row) { return row.curve == curve; });
    if (data == std::end(cameraCurves))
        return nullptr;
    static std::mutex mutex;
    static std::map<int, std::shared_ptr<const quint16[]>> tables;
    const std::lock_guard guard(mutex);
    auto &table = tables[curve];
    if (!table)
        table = tableThrough(*data);
    return table;
}
