#pragma once

/// The options that filters read, by the ids under which the option table has them.
namespace OptionId {

enum {
    autolevel = 30,
    shadowval = 31,
    highlightval = 32,
    colormode = 33,
    whiteauto = 37,
    whitetype = 38,
    lwhitetype = 39,
    whitered = 43,
    whitegreen = 44,
    whiteblue = 45,
    exposureval = 46,
    highlightrecval = 48,
    curveson = 67,
    cont = 85,
    kelvin = 87,
    tint = 88,
    curves_m_cx = 160,
    curves_m_cy = 161,
    curves_m_cn = 162,
    curves_m_ihi = 163,
    curves_m_ilo = 164,
    curves_m_ohi = 165,
    curves_m_olo = 166,
    curves_m_imid = 167,
    enableInputProfile = 214,
    inputProfile = 215,
    blackPoint = 216,
};

}
