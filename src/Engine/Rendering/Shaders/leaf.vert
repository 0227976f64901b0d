// Foliage is lit per vertex, because thousands of tiny triangles multiply the cost of per-pixel work.
#include "vertex.glsl"
#include "sky.glsl"

uniform sampler2D movingShadow;
uniform vec3 movingShadowOrigin;
uniform vec3 movingShadowScale;
uniform sampler2D stillShadow;
uniform vec3 stillShadowOrigin;
uniform vec3 stillShadowScale;
uniform sampler2D variation;
uniform float variationSize;
uniform vec4 tint;

out vec3 colour;

float sunReaches(vec3 position, sampler2D map, vec3 origin, vec3 scale)
{
    vec3 inMap = inShadowMap(position, origin, scale);
    return all(lessThan(abs(inMap - 0.5), vec3(0.495))) ? step(inMap.z - 0.002, textureLod(map, inMap.xy, 0.0).r) : 1.0;
}

// How far the wind moves the loosest leaves at a position.
vec3 wind(vec3 position)
{
    vec4 phase = (windX * position.x + windZ * position.z + position.y * 0.6 + windSpeed * time) * (6.2831853 / windLength);
    vec4 push = sin(phase) * windAmplitude * step(vec4(0.5, 1.5, 2.5, 3.5), vec4(windWaveCount));
    return vec3(dot(push, windX), -dot(max(push, 0.0), windSteepness), dot(push, windZ));
}

void main()
{
    vec3 p = (vec4(inPosition, 1.0) * place).xyz;
    vec3 n = normalize((vec4(inNormal.xyz, 0.0) * place).xyz);
#if WIND_SUPPORTED
    p += wind(p) * (float(paintAndSway() >> 2) / 63.0);
#endif
    float facing = dot(n, sunDirection), sun = inNormal.w;
#if INSTANCED       // a copy has no baked shadow
    sun = sunReaches(p, stillShadow, stillShadowOrigin, stillShadowScale);
#endif
#if MOVING_SHADOWS
    sun *= sunReaches(p, movingShadow, movingShadowOrigin, movingShadowScale);
#endif
    vec3 albedo = inColour.rgb * inColour.rgb * tint.rgb * albedoTint;
#if VARIATION
    albedo *= textureLod(variation, p.xz / (variationSize * 2.0) + 0.5, 0.0).rgb * 2.0;
#endif
    albedo = mix(albedo, vec3(0.82, 0.86, 0.92), snow * smoothstep(0.2, 0.9, n.y) * inColour.a);
    vec3 ambient = ambientLight(n) * inColour.a;
    vec3 light = ambient + sunColour * (sun * mix(max(facing, 0.0), 0.35 + 0.5 * facing * facing, 0.8));
    colour = hazed(albedo * light, p);
    gl_Position = vec4(p, 1.0) * viewProjection;
    gl_ClipDistance[0] = beforeCuts(p, max(distance(eye, p) - 15.0, 0.0));    // the trees around a map are no parts
}
