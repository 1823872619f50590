// Between RGB spaces. Tables hold one curve for all channels or three, of 65536 entries each; null for linear values.

ushort curve(global const ushort *table, int curves, int channel, ushort sample)
{
    return table ? table[(curves == 3 ? channel * 65536 : 0) + sample] : sample;
}

kernel void matrixRgbToRgb_Planar(PICTURES, float16 matrix, float white, global const ushort *decode, int decodeCurves,
                                  global const ushort *encode, int encodeCurves)
{
    if (isOutside(made))
        return;
    const int at = place(old);
    const float red = min((float)curve(decode, decodeCurves, 0, from[at]), white);
    const float green = min((float)curve(decode, decodeCurves, 1, from[at + old.plane]), white);
    const float blue = min((float)curve(decode, decodeCurves, 2, from[at + 2 * old.plane]), white);
    global ushort *pixel = to + place(made);
    pixel[0] = curve(encode, encodeCurves, 0, rounded(matrix.s0 * red + matrix.s1 * green + matrix.s2 * blue));
    pixel[made.plane] = curve(encode, encodeCurves, 1, rounded(matrix.s3 * red + matrix.s4 * green + matrix.s5 * blue));
    pixel[2 * made.plane] = curve(encode, encodeCurves, 2, rounded(matrix.s6 * red + matrix.s7 * green + matrix.s8 * blue));
}
