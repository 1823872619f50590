// Common to the tests of colours: the program's profiles, and small pictures with a single colour.
#pragma once

#include "color/profiles/ICCManager.h"
#include "core/image/BImage.h"
#include "core/settings/Preferences.h"

#include "support/TestMain.h"
#include "support/UserGlobals.h"

#include <array>
#include <cstdlib>
#include <memory>

// Prepares the surroundings of a colour test and puts them back: the destructor calls cleanUp()
// and resets the preferences while m_globals still exists, since members are destroyed after its
// body. A test therefore keeps one ColorRoom for its whole length. The functions below make a
// picture with pictureOf(), then read and compare it with colorAt() and isNear().
class ColorRoom
{
public:
    ColorRoom()
    {
        m_globals.start(".");
    }
    ~ColorRoom()
    {
        ICCManager::instance()->cleanUp();
        Preferences::change([](Preferences &preferences) { preferences = Preferences(); });
    }
    QString file(const QString &name) const { return m_globals.file(name); }

private:
    UserGlobals m_globals;
};

using Color = std::array<int, 3>;

inline std::unique_ptr<BImage> pictureOf(const Color &color, int width = 20, int height = 3, int pad = 4)
{
    auto image = std::make_unique<BImage>(1, width, height, 3, 2, true, pad);
    image->clear(quint16(color[0]), quint16(color[1]), quint16(color[2]));
    return image;
}

inline Color colorAt(const BImage &image, int x, int y)
{
    // Reads planar pictures with 16-bit samples: the pointer counts in quint16, so planeBytes is
    // halved to step from one channel to the next.
    const auto *const row = reinterpret_cast<const quint16 *>(image.scanlines[y]) + x * image.nextPixel16;
    const qsizetype plane = image.stripes[0]->planeBytes / 2;
    return {row[0], row[plane], row[2 * plane]};
}

inline bool isNear(const Color &a, const Color &b, int tolerance)
{
    bool near = true;
    for (size_t i = 0; i < 3; ++i)
        near = near && std::abs(a[i] - b[i]) <= tolerance;
    if (!near)
        qWarning("%d %d %d is not near %d %d %d", a[0], a[1], a[2], b[0], b[1], b[2]);
    return near;
}
