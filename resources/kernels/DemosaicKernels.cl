// From a Bayer mosaic to a picture: green is interpolated along edges, then red and blue by their differences to green.

#define FLATNESS 800           // below it an area is flat, and second differences count too
#define DIAGONAL_THRESHOLD 342 // where the two directions of a diagonal differ by more, the smoother one counts alone

/// For work that looks so far around each site.
bool isNearEdge(Layout picture, int reach)
{
    return column() < reach || line() < reach || column() >= picture.width - reach || line() >= picture.height - reach;
}

/// Adds two planes: how much the picture changes along a row, and along a column.
kernel void gradients(PICTURES)
{
    if (isOutside(made))
        return;
    global const ushort *p = from + place(old);
    global ushort *result = to + place(made);
    const int row = old.row;
    int along = 0, across = 0;
    if (!isNearEdge(old, 2)) {
        along = abs((325 * (p[-1] - p[1]) + 36 * (p[2] - p[-2])) >> 8);
        across = abs((325 * (p[-row] - p[row]) + 36 * (p[2 * row] - p[-2 * row])) >> 8);
        if (along + across < FLATNESS) {
            along += abs(2 * p[0] - p[-1] - p[1]);
            across += abs(2 * p[0] - p[-row] - p[row]);
        }
    }
    result[0] = *p;
    result[made.plane] = along >> 4;
    result[2 * made.plane] = across >> 4;
}

/// Adds a fourth plane with the green of each site.
kernel void greens(PICTURES, int phase, int threshold)
{
    if (isOutside(made))
        return;
    global const ushort *p = from + place(old);
    global ushort *result = to + place(made);
    const int row = old.row;
    int green = *p;
    if (((column() + line() + phase) & 1) != 0 && !isNearEdge(old, 1)) {
        int along = 0, across = 0;
        for (int y = -1; y <= 1; ++y) {
            for (int x = -1; x <= 1; ++x) {
                along += p[old.plane + y * row + x];
                across += p[2 * old.plane + y * row + x];
            }
        }
        const int beside = p[-1] + p[1], over = p[-row] + p[row];
        green = (int)abs_diff(along, across) < threshold ? (beside + over) >> 2 : (across < along ? over : beside) >> 1;
    }
    for (int c = 0; c < 3; ++c)
        result[c * made.plane] = p[c * old.plane];
    result[3 * made.plane] = green;
}

/// The picture, of which each side lies `inset` sites within the mosaic.
kernel void colours(PICTURES, int phase, int redY, int inset)
{
    if (isOutside(made))
        return;
    const int row = old.row;
    global const ushort *p = from + place(old) + inset * (row + 1), *g = p + 3 * old.plane;
    int own = *p, other; // the colour that the row has, and that of the rows beside it
    if (((column() + line() + phase) & 1) == 0) {
        own = ((p[-1] + p[1]) >> 1) + (2 * g[0] - g[-1] - g[1]) / 2;
        other = ((p[-row] + p[row]) >> 1) + (2 * g[0] - g[-row] - g[row]) / 2;
    } else {
        global const ushort *h = p + old.plane, *v = h + old.plane;
        const int rising = p[1 - row] + p[row - 1], falling = p[-row - 1] + p[row + 1];
        const int risingGreen = g[1 - row] + g[row - 1], fallingGreen = g[-row - 1] + g[row + 1];
        const int along = h[-1] + h[0] + h[1], across = v[-row] + v[0] + v[row];
        if (abs_diff(along, across) <= DIAGONAL_THRESHOLD)
            other = ((rising + falling) >> 2) + (4 * g[0] - risingGreen - fallingGreen) / 4;
        else if (along > across)
            other = (rising >> 1) + (2 * g[0] - risingGreen) / 2;
        else
            other = (falling >> 1) + (2 * g[0] - fallingGreen) / 2;
    }
    const bool isRedRow = ((line() + redY) & 1) == 0;
    global ushort *pixel = to + place(made);
    pixel[0] = convert_ushort_sat(isRedRow ? own : other);
    pixel[made.plane] = *g;
    pixel[2 * made.plane] = convert_ushort_sat(isRedRow ? other : own);
}
