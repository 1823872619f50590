/// Adds a fourth plane with the brightness.
kernel void luma(PICTURES)
{
    if (isOutside(made))
        return;
    const int at = place(old);
    const ushort red = from[at], green = from[at + old.plane], blue = from[at + 2 * old.plane];
    global ushort *pixel = to + place(made);
    pixel[0] = red;
    pixel[made.plane] = green;
    pixel[2 * made.plane] = blue;
    pixel[3 * made.plane] = rhadd(green, rhadd(red, rhadd(green, blue)));
}

/// The picture goes on behind its edge as its mirror image.
int mirrored(int at, int size) { return clamp(at < 0 ? -at : at >= size ? 2 * size - 1 - at : at, 0, size - 1); }

/// Lets pixels stand out from the 24 around each. Differences of the threshold's size count in full, of half of it not at all.
kernel void rgbSharpen_Planar(PICTURES, float amount, int threshold, int mip)
{
    if (isOutside(made))
        return;
    const int weights[] = {1, 2, 4, 2, 1}; // both ways, with a sum of 100
    global const ushort *lumas = from + 3 * old.plane;
    int around = 0;
    for (int y = 0; y < 5; ++y) {
        global const ushort *row = lumas + mirrored(line() + y - 2, old.height) * old.row;
        for (int x = 0; x < 5; ++x)
            around += weights[y] * weights[x] * row[mirrored(column() + x - 2, old.width)];
    }
    const float detail = (lumas[place(old)] - around * 0.01f) * amount, size = fabs(detail);
    const float full = threshold, none = threshold / 2;
    const float kept = size >= full ? detail : size < none ? 0 : (size - none) * detail * (none > 0 ? 1 / none : 0);
    int added = convert_int_rte(clamp(kept, -2097152.0f, 2097152.0f)) >> mip;
    added += mip ? added >> 1 : 0; // reduced pictures have lost part of their detail
    for (int c = 0; c < 3; ++c)
        to[place(made) + c * made.plane] = convert_ushort_sat(from[place(old) + c * old.plane] + added);
}
