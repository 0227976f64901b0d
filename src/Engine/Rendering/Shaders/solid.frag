#include "light.glsl"
#include "lamplight.glsl"
#include "dissolve.glsl"
#include "clearing.glsl"

in vec3 position;
in vec3 normal;
in vec2 uv;
in vec4 colour;
in vec4 surface;
in float lamplight;

uniform sampler2D wear;                    // r: stains, g: grain, b: chips
uniform float snowKept;
uniform vec4 tint;
uniform vec4 secondColour;
uniform vec4 emission;

out vec4 result;

void main()
{
    vec3 n = normalize(normal);
    vec3 albedo = colour.rgb;
    float gloss = surface.x, metal = surface.y, edge = surface.w;
    vec3 glow = colour.rgb * (surface.z * 8.0) + emission.rgb;
#if WEAR || FADING
    vec3 marks = texture(wear, uv).rgb;
#endif
#if WEAR
    float chip = smoothstep(0.62, 0.70, edge * (marks.b * 0.8 + marks.g * 0.35));
    albedo *= (0.72 + 0.56 * marks.r) * (0.86 + 0.28 * marks.g) * (1.0 + 0.35 * edge);
    albedo = mix(albedo, vec3(0.30, 0.28, 0.26), chip * 0.85);
    gloss *= 0.65 + 0.7 * marks.r;
    metal = mix(metal, 0.6, chip);
#endif
#if BURNT
    // soot, rust where the fire was hottest, a memory of the paint; the lamps are out
    vec3 charred = mix(vec3(0.007), vec3(0.045, 0.018, 0.009), smoothstep(0.5, 0.9, marks.r + edge * 0.25));
    albedo = (charred + albedo * 0.008) * secondColour.rgb;
    gloss *= 0.3;
    metal *= 0.3;
    float embers = smoothstep(0.7, 0.9, marks.b) * (1.0 - smoothstep(0.35, 0.55, marks.r));
    glow = tint.rgb * (embers * (2.6 + sin(time * 2.3 + marks.r * 40.0)));
#endif
    float cover = snow * snowKept * smoothstep(0.35, 0.75, n.y + (albedo.g - 0.2) * 0.3) * colour.a;
    albedo = mix(albedo, vec3(0.82, 0.86, 0.92), cover);
    vec3 light = lit(albedo, n, position, min(gloss, 1.0), metal * (1.0 - cover), colour.a);
    light = lamplit(light, albedo, lamplight) + glow;
#if FADING
    light += tint.rgb * (dissolve(marks.r) * 4.0);
    result = vec4(hazed(light, position), 1.0) * opacity;
#else
    result = vec4(hazed(light, position), 1.0);
#endif
#if CLEARING
    if (cleared(position) > grain(gl_FragCoord.xy)) discard;
#endif
}
