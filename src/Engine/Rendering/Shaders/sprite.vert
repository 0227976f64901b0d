#include "air.glsl"

out vec4 colour;
out vec2 across;                           // -1 to 1; along a band, y is metres
flat out vec3 style;                       // how much it hides, which part of the noise, its shape
flat out vec3 flow;                        // how far it has burnt down, how much it swirls, how much noise it spans

const int PUFF = 0, FIRE = 5;              // as in SpriteShape

void main()
{
    int shape = paintAndSway();
    colour = vec4(airColour(inPosition, shape == PUFF ? inUv.y : 0.0, 1.0), inColour.a);
    across = inUv;
    style = vec3(inSurface.xy, float(shape));
    flow = vec3(inNormal.xy, shape == FIRE ? 0.2 - 0.08 * inNormal.x : 0.13);
    gl_Position = vec4(inPosition, 1.0) * viewProjection;
}
