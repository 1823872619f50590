#pragma once

/// Single colours from one encoding to another.
///
/// An RGB channel runs from 0 to 1 and is encoded as
/// - Y: linear light,
/// - L: CIE lightness L* / 100,
/// - D: the display's sRGB curve.
/// The curves are odd functions, so that colours outside the gamut keep their sign. The primaries are those of sRGB,
/// adapted to the D50 white. Hues are in degrees, from 0 up to 360.

void RGBtoHSV(double r, double g, double b, double *h, double *s, double *v);

double LtoY(double value);
double YtoL(double value);
double YtoD(double value);
double DtoY(double value);
double LtoD(double value);
double DtoL(double value);

void RGBYtoRGBL(double r, double g, double b, double &toR, double &toG, double &toB);
void RGBDtoRGBL(double r, double g, double b, double &toR, double &toG, double &toB);

void RGBYtoXYZ(double r, double g, double b, double &x, double &y, double &z);
void XYZtoRGBY(double x, double y, double z, double &r, double &g, double &b);
void XYZtoLab(double x, double y, double z, double &L, double &a, double &b, double xw, double yw, double zw);
void LabtoXYZ(double L, double a, double b, double &x, double &y, double &z, double xw, double yw, double zw);
void RGBYtoLab(double r, double g, double b, double &L, double &a, double &bb);
void RGBDtoLab(double r, double g, double b, double &L, double &a, double &bb);
void LabtoRGBY(double L, double a, double b, double &r, double &g, double &bb);
void LabtoRGBL(double L, double a, double b, double &r, double &g, double &bb);

/// Luminance Y, lightness L and CIE chroma C of a colour.
double RGBYGetY(double r, double g, double b);
double RGBLGetY(double r, double g, double b);
double RGBLGetL(double r, double g, double b);
double RGBYGetC(double r, double g, double b);
double RGBLGetC(double r, double g, double b);

/// L*a*b* in three bytes; `percent` says that L runs to 100, not to 255.
void EncodeLab(double L, double a, double b, unsigned char &l8, unsigned char &a8, unsigned char &b8, bool percent);
void DecodeLab(unsigned char l8, unsigned char a8, unsigned char b8, double &L, double &a, double &b, bool percent);
unsigned char CastReal64toFF(double value);
double CastFFtoReal64(unsigned char value);

// --- Neither program uses what follows

void HSVtoRGB(double *r, double *g, double *b, double h, double s, double v);
/// Results whose pointers are null are skipped.
void RGBtoHSL(double r, double g, double b, double *h, double *s, double *l);
void HSLtoRGB(double *r, double *g, double *b, double h, double s, double l);
