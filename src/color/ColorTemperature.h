#pragma once

struct Chromaticity
{
    double x = 0;
    double y = 0;
};

/// A light by its colour temperature in kelvin, and by its tint: how much greener it is than a black body of that
/// temperature, or below 0 how much more magenta.
struct LightColor
{
    double temperature = 0;
    double tint = 0;
};

LightColor lightColorOf(Chromaticity point);
Chromaticity chromaticityOf(LightColor light);
