// Gives pixels with clipped channels back the brightness that the others still tell, and keeps their hue.

#define WHITE 16383.0f
#define FULL_EXCESS 4000.0f

/// How much of the range between the darkest and the brightest channel one of them has.
float part(float share) { return clamp(share, 0.0f, 1.0f); }

kernel void highlights_Planar(PICTURES, float strength)
{
    if (isOutside(made))
        return;
    const int at = place(old);
    const float3 given = (float3)(from[at], from[at + old.plane], from[at + 2 * old.plane]);
    const float3 color = given / WHITE, over = max(color - 1.0f, (float3)(0)), seen = min(color, (float3)(1));
    const float distance = strength * ((color.x + color.y + color.z) / 3 - 1);
    const float brightness = 1 + distance * distance;

    const float largest = max(max(seen.x, seen.y), seen.z), range = largest - min(min(seen.x, seen.y), seen.z);
    const float divisor = range > 0 ? range : 1;
    float hue = seen.x == largest ? (seen.y - seen.z) / divisor
              : seen.y == largest ? 2 + (seen.z - seen.x) / divisor
                                  : 4 + (seen.x - seen.y) / divisor;
    hue = hue < 0 ? hue + 6 : hue;
    const float saturation = largest > 0 ? min(range / largest, 1.0f) : 0;
    const float newRange = brightness * (saturation > 0.001f ? saturation : 0);
    const float3 shares = (float3)(part(fabs(hue - 3) - 1), part(2 - fabs(hue - 2)), part(2 - fabs(hue - 4)));
    const float3 wanted = trunc(min((brightness - newRange + newRange * shares) * WHITE, (float3)(65535)));

    const float3 result = given + min((over.x + over.y + over.z) * WHITE / FULL_EXCESS, 1.0f) * (wanted - given);
    global ushort *pixel = to + place(made);
    pixel[0] = cut(result.x);
    pixel[made.plane] = cut(result.y);
    pixel[2 * made.plane] = cut(result.z);
}
