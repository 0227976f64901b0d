#include "image.glsl"

void main() { result = texture(_MainTex, at); }
