#pragma once

struct Chromaticity
{
    double x = 0;
    double y = 0;
};

/// A light, described by its colour temperature in kelvin and its tint. Compared to a black body of that temperature, a
/// light with a positive tint is greener, and one with a negative tint is more magenta.
struct LightColor
{
    double temperature = 0;
    double tint = 0;
};

LightColor lightColorOf(Chromaticity point);
Chromaticity chromaticityOf(LightColor light);
