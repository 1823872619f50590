// On Bayer mosaics. `phase` is the parity of column and line of the green sites, added up.

bool isGreen(int phase) { return ((column() + line() + phase) & 1) == 0; }
/// Sites near the edge have too few neighbours, and stay as they are.
bool isNearEdge(Layout picture)
{
    return column() < 2 || line() < 2 || column() >= picture.width - 2 || line() >= picture.height - 2;
}

/// The site itself, and its eight nearest neighbours of the same colour.
void neighbours(global const ushort *site, int row, bool green, ushort nine[9])
{
    const int up = green ? -row : -2 * row, side = green ? 1 : 2;
    nine[0] = site[-2 * row];
    nine[1] = site[2 * row];
    nine[2] = site[-2];
    nine[3] = site[2];
    nine[4] = site[0];
    nine[5] = site[up - side];
    nine[6] = site[up + side];
    nine[7] = site[-up - side];
    nine[8] = site[-up + side];
}

/// Brings each site into the range of these neighbours.
kernel void clampToNeighbours(PICTURES, int phase)
{
    if (isOutside(made))
        return;
    global const ushort *site = from + place(old);
    ushort value = *site;
    if (!isNearEdge(old)) {
        ushort nine[9];
        neighbours(site, old.row, isGreen(phase), nine);
        ushort low = 65535, high = 0;
        for (int i = 0; i < 9; ++i) {
            low = i == 4 ? low : min(low, nine[i]);
            high = i == 4 ? high : max(high, nine[i]);
        }
        value = clamp(value, low, high);
    }
    to[place(made)] = value;
}

/// Exchanged in this order, nine values have their median in the middle, and the least and the most at the ends.
constant uchar pairs[][2] = {{1, 2}, {4, 5}, {7, 8}, {0, 1}, {3, 4}, {6, 7}, {1, 2}, {4, 5}, {7, 8}, {0, 3}, {5, 8},
                             {4, 7}, {3, 6}, {1, 4}, {2, 5}, {4, 7}, {4, 2}, {6, 4}, {4, 2}, {0, 3}, {5, 8}};

void order(ushort *a, ushort *b)
{
    const ushort low = min(*a, *b);
    *b = max(*a, *b);
    *a = low;
}

/// Adds two planes: the median of each site and these neighbours, and how far they spread.
kernel void medians(PICTURES, int phase)
{
    if (isOutside(made))
        return;
    global const ushort *site = from + place(old);
    global ushort *result = to + place(made);
    result[0] = *site;
    result[made.plane] = *site;
    result[2 * made.plane] = 65535;
    if (isNearEdge(old))
        return;
    ushort p[9];
    neighbours(site, old.row, isGreen(phase), p);
    for (int i = 0; i < 21; ++i)
        order(p + pairs[i][0], p + pairs[i][1]);
    result[made.plane] = p[4];
    result[2 * made.plane] = p[8] - p[0];
}

/// Blends sites towards their medians where neighbours spread less than `threshold`: the less they do, the more, but never
/// more than `floor` allows. Sites go in pairs; the green one decides for both.
kernel void smooth(PICTURES, int phase, int threshold, int least)
{
    if (isOutside(made))
        return;
    global const ushort *site = from + place(old);
    const int own = site[2 * old.plane], pair = site[2 * old.plane + ((column() & 1) ? -1 : 1)];
    ushort value = *site;
    if (!isNearEdge(old) && own < threshold && (isGreen(phase) ? own : pair) < threshold) {
        const long share = max(own, least);
        value = (site[old.plane] * (threshold - share) + share * value) / threshold;
    }
    to[place(made)] = value;
}
