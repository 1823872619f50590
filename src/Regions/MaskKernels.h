#pragma once

/// Loops over the squares of floats from which masks are drawn.
namespace MaskKernels {

/// A running mean down each column and up again.
void softenColumns(float *values, int side, float part);
void transpose(const float *from, float *to, int side);
/// Lowers the squared distances of a row of points, which begins at `x`, to those from a line between two points.
void approach(float *squares, int count, float x, float y, const float from[2], const float to[2]);
/// Moves values towards a target where distances are smaller than the radius, softly around it.
void paint(float *values, const float *squares, int count, float radius, float softEdge, float intensity, float target);
/// The mask of a circle around 0 with a soft edge inside the radius `outer`, along a line of points.
void circle(double x, double y, double stepX, double stepY, int count, double outer, double slope, unsigned short *values);

}
