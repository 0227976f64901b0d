// Smoke, fire and light, lit per vertex. In inSurface, x is their cover and z their glow.
#include "vertex.glsl"
#include "sky.glsl"

// up: -1 at the underside to 1 on top
vec3 airColour(vec3 position, float up, float brightness)
{
    float sun = (0.32 + 0.1 * up) * min(sunDirection.y * 1.7, 1.0);       // a low sun seldom reaches dust
    vec3 light = (skyLight * 0.8 + sunColour * sun) * inSurface.x + inSurface.z * 8.0 * brightness;
    return hazed(inColour.rgb * inColour.rgb * light, position);
}
