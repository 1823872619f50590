#pragma once

/// Converts ERIMM RGB, whose 16 bits span five decades of light, to XYZ, in which white is 1.
void erimmi2XYZd(const unsigned short *rgb, double *xyz);
/// Return the chromaticity of daylight with a colour temperature in kelvin, as CIE 1931 (x, y) and CIE 1960 (u, v).
void calcXYFromTemp(int kelvin, double &x, double &y);
void calcUVFromTemp(int kelvin, double &u, double &v);
