#include "image.glsl"
uniform sampler2D _BlurTex;
uniform float _Threshold;
uniform float _SampleScale;
uniform float _BloomIntensity;

vec3 tap(float x, float y) { return texture(_MainTex, at + _TexelSize * vec2(x, y) * _SampleScale).rgb; }

vec3 corners(float far) { return tap(-far, -far) + tap(far, -far) + tap(-far, far) + tap(far, far); }

vec3 sides(float far) { return tap(-far, 0.0) + tap(far, 0.0) + tap(0.0, -far) + tap(0.0, far); }

void main()
{
#if PASS == 0       // the bright parts, at a quarter of the size
    vec3 light = min(corners(1.0) * 0.25, vec3(24.0));
    float bright = max(light.r, max(light.g, light.b));
    light *= max(bright - _Threshold, 0.0) / (bright + 0.001);
#elif PASS == 1     // half the size, blurred
    vec3 light = tap(0.0, 0.0) * 0.25 + sides(1.8) * 0.125 + corners(1.8) * 0.0625;
#elif PASS == 2     // the smallest step, blurred widely, plus the near glow of the step before
    vec3 wide = tap(0.0, 0.0) * 0.14 + sides(1.9) * 0.095 + corners(1.9) * 0.06 + sides(3.8) * 0.035 + corners(3.3) * 0.025;
    vec3 light = texture(_BlurTex, at).rgb + wide * 1.3;
#else
    vec3 light = texture(_MainTex, at).rgb + texture(_BlurTex, at).rgb * _BloomIntensity;
#endif
    result = vec4(light, 1.0);
}
