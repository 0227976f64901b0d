#include "air.glsl"

out vec4 colour;
out vec2 across;                           // -1 to 1; along a band, y is metres
flat out vec3 style;                       // how much it hides, which part of the noise, its shape
flat out vec3 flow;                        // how far it has burnt down, how much it swirls, how much noise it spans
flat out float sharpness;                  // one over how far its middle stands out towards the eye, in metres
out float away;                            // metres ahead of the lens

const int PUFF = 0, FIRE = 5;              // as in SpriteShape
const float MAX_BULGE = 1.2;               // as in SpriteBatch

void main()
{
    int shape = paintAndSway();
    colour = vec4(airColour(inPosition, shape == PUFF ? inUv.y : 0.0, 1.0), inColour.a);
    across = inUv * vec2(1.0, shape == PUFF ? 1.0 + 0.55 * inSurface.y : 1.0);              // some puffs are flatter than others
    style = vec3(inSurface.xy, float(shape));
    flow = vec3(inNormal.xy, shape == FIRE ? 0.2 - 0.08 * inNormal.x : shape == PUFF ? 0.3 : 0.13);
    gl_Position = vec4(inPosition, 1.0) * viewProjection;

    // The fragments fade out by themselves where the bulge ends.
    float bulge = inNormal.z * MAX_BULGE;
    sharpness = 1.0 / max(bulge, 0.001);
    away = gl_Position.w;
    vec4 nearer = vec4(inPosition + normalize(eye - inPosition) * bulge, 1.0) * viewProjection;
    if (nearer.w > 0.5) gl_Position.z = nearer.z / nearer.w * gl_Position.w;
}
