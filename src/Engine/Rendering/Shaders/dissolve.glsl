uniform float dissolved;
uniform float opacity;

// Discards a surface where its noise is lowest. Returns the closeness to the dissolving edge, 0 to 1.
float dissolve(float noise)
{
    float left = noise * 0.98 + 0.01 - dissolved;
    if (left < 0.0) discard;
    return (1.0 - smoothstep(0.0, 0.06, left)) * min(dissolved * 20.0, 1.0);
}
