kernel void scale(PICTURES, float factor)
{
    if (isOutside(made))
        return;
    for (int c = 0; c < 3; ++c)
        to[place(made) + c * made.plane] = rounded(from[place(old) + c * old.plane] * factor);
}

kernel void lookUp(PICTURES, global const ushort *table)
{
    if (isOutside(made))
        return;
    for (int c = 0; c < 3; ++c)
        to[place(made) + c * made.plane] = table[from[place(old) + c * old.plane]];
}
