#pragma once

/// Loops over the squares of floats from which masks are drawn.
namespace MaskKernels {

/// Applies a running mean down each column and up again.
void softenColumns(float *values, int side, float part);
void transpose(const float *from, float *to, int side);
/// Updates the smallest squared distances of a row of points, which begins at `x`, with those from another line.
void updateSquaredDistances(float *squares, int count, float x, float y, const float from[2], const float to[2]);
/// Moves values towards `target` where the distance is smaller than the radius, with a soft edge around it.
void paint(float *values, const float *squares, int count, float radius, float softEdge, float intensity, float target);
/// Computes the mask of a circle around (0, 0) along a line of points. The edge is soft inside the radius `outer`.
void circle(double x, double y, double stepX, double stepY, int count, double outer, double slope, unsigned short *values);

}
