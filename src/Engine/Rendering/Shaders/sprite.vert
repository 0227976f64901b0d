#include "air.glsl"

out vec4 colour;
out vec2 across;                           // -1 to 1; along a band, y is metres
flat out vec3 style;                       // how much it hides, which part of the noise, its shape

void main()
{
    int shape = paintAndSway();
    colour = vec4(airColour(inPosition, shape == 0 ? inUv.y : 0.0, 1.0), inColour.a);
    across = inUv;
    style = vec3(inSurface.xy, float(shape));
    gl_Position = vec4(inPosition, 1.0) * viewProjection;
}
