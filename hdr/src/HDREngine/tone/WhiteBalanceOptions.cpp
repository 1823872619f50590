#include "HDREngine/tone/WhiteBalanceOptions.h"

#include "HDREngine/colour/ColorUtils.h"

void WhiteBalanceOptions::getRGBWhitePoint(int &r, int &g, int &b) const
{
    r = m_red;
    g = m_green;
    b = m_blue;
}

void WhiteBalanceOptions::setRGBWhitePoint(unsigned short r, unsigned short g, unsigned short b)
{
    m_red = r;
    m_green = g;
    m_blue = b;
    using namespace HDREngine::ColorUtils;
    // Uses the same colour space as WhiteBalanceCommand, so that the picked colour becomes grey
    XYZtoTempTint(MonitorRGB2XYZ({r / 255.0, g / 255.0, b / 255.0}), &m_temperature, &m_tint);
}
