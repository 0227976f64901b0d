#include "vertex.glsl"

void main() { gl_Position = vec4(inPosition, 1.0) * place * viewProjection; }
