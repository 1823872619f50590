// Stands before every file of kernels. A kernel makes one pixel of a new picture; both hold 16-bit samples in planes.

#pragma OPENCL FP_CONTRACT OFF // contracted operations round differently from the processor's

typedef struct { int width, height, row, plane, channels; } Layout; // padding included, lengths in samples

#define PICTURES global ushort *to, const Layout made, global const ushort *from, const Layout old

int column(void) { return (int)get_global_id(0); }
int line(void) { return (int)get_global_id(1); }
bool isOutside(Layout picture) { return column() >= picture.width || line() >= picture.height; }
int place(Layout picture) { return line() * picture.row + column(); }

/// To the nearest whole number, within range.
ushort rounded(float value) { return convert_ushort_sat_rte(value); }
/// The fraction is cut off.
ushort cut(float value) { return convert_ushort_sat_rtz(value); }
