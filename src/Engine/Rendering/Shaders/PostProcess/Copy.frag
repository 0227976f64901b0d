#include "image.glsl"

#if PASS == 0       // stretched
void main() { result = texture(_MainTex, at); }
#else               // pixel by pixel
void main() { result = texelFetch(_MainTex, ivec2(gl_FragCoord.xy), 0); }
#endif
