#include "vertex.glsl"
out vec2 across;                           // -1 to 1 over a mesh that is as wide as it is far, twice

void main()
{
    across = inPosition.xy / inPosition.z;
    gl_Position = vec4(inPosition, 1.0) * place * viewProjection;
}
