// From HDR light to screen colour. Options are compiled in, because a software renderer runs both sides of a branch.
#include "image.glsl"
uniform sampler2D _LUT;
uniform vec4 _LUTParams;                   // 1 / width, 1 / height, the last step of each channel
uniform vec2 _ToneCurve;                   // exposure, contrast
uniform float _Aberration;
uniform float _Desaturation;
uniform float _VignetteAmmount;
uniform float _VignettePower;

// The table holds the change of each colour. That varies so slowly that the nearest texel will do, without filtering.
vec3 lookUp(vec3 colour)
{
    ivec3 cell = ivec3(colour * _LUTParams.z + 0.5);
    return colour + (texelFetch(_LUT, ivec2(cell.r + cell.b * (int(_LUTParams.z) + 1), cell.g), 0).rgb - 0.5) * 0.5;
}

vec3 shown(vec3 light)
{
    vec3 exposed = light * _ToneCurve.x;
    vec3 x = exposed * (exposed * 2.2 + 0.05) / (exposed * (exposed * 2.1 + 0.75) + 0.15);     // a toe and a shoulder
#if GRADED
    float drained = _Desaturation * clamp(1.6 - 0.8 * (exposed.r - exposed.b), 0.0, 1.0);      // fire keeps its colour
    x = mix(x, vec3(dot(x, vec3(0.25, 0.65, 0.10))), drained);
#endif
    x = sqrt(clamp(x, 0.0, 1.0));          // close enough to the sRGB curve
#if GRADED
    x = lookUp(x);
#endif
    return mix(x, x * x * (3.0 - 2.0 * x), _ToneCurve.y);
}

void main()
{
    vec4 light = texture(_MainTex, at);
#if PORTRAIT
    result = vec4(shown(light.rgb / max(light.a, 0.004)), light.a);
#else
    vec2 fromMiddle = at - 0.5;
#if ABERRATION_ON
    light.r = texture(_MainTex, at - fromMiddle * (_Aberration * 0.014)).r;
#endif
#if VIGNETTE_ON
    float corner = dot(fromMiddle, fromMiddle) * 2.0;
    light.rgb *= 1.0 - _VignetteAmmount * corner * mix(1.0, corner, _VignettePower - 1.0);      // close to pow for 1 to 2
#endif
    result = vec4(shown(light.rgb), 1.0);
#endif
}
