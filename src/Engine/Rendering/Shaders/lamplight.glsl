// Adds baked lamplight to a lit surface. It is stored as its square root, which keeps its faint edge smooth in one byte.
vec3 lamplit(vec3 light, vec3 albedo, float lamplight)
{
    if (lampColour.r == 0.0) return light;

    // Added to all the blue of a snowy scene, amber would turn pink.
    return light * (1.0 - 0.5 * snow * lamplight) + albedo * lampColour * (lamplight * lamplight);
}
