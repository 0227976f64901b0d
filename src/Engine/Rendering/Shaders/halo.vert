#include "vertex.glsl"
out vec2 across;                           // of length 1 at 45 degrees from the halo's centre

void main()
{
    across = inPosition.xy / inPosition.z;
    gl_Position = vec4(inPosition, 1.0) * place * viewProjection;
}
