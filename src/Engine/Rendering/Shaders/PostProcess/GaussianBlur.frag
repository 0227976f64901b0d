// Half of a separable blur: pass 0 is horizontal, pass 1 vertical.
#include "image.glsl"
const int MAX_TAPS = 7;                    // for BlurModule.MaxRadius
uniform int _Iterations;
uniform float _Weight[MAX_TAPS];
uniform float _Offset[MAX_TAPS];

void main()
{
    vec2 stride = _TexelSize * (PASS == 0 ? vec2(1.0, 0.0) : vec2(0.0, 1.0));
    result = texture(_MainTex, at) * _Weight[0];
    for (int i = 1; i < _Iterations; i++)
        result += (texture(_MainTex, at + stride * _Offset[i]) + texture(_MainTex, at - stride * _Offset[i])) * _Weight[i];
}
