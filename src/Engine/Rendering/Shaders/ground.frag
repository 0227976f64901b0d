#include "light.glsl"
#include "lamplight.glsl"
#include "clearing.glsl"

in vec3 position;
in vec3 normal;
in vec2 uv;
in vec4 colour;
in vec4 surface;                           // w: how far the ground texture has faded out
in float lamplight;

uniform sampler2D groundPaint;             // painted once for the whole map; a: wetness
uniform sampler2D gravel;                  // rg: slope, b: height, a: tone

#if MIRROR_FLOOR
#define BUMPS 0.07                         // polished: next to no bumps
#else
#define BUMPS gravelDepth
#endif

out vec4 result;

// In a snowy scene the paint is the snow itself, and its alpha is lamplight. Blue paint is ice, and shines.
vec3 snowfield(vec4 paint)
{
    vec3 albedo = mix(paint.rgb * paint.rgb, colour.rgb, surface.w);
    vec3 n = normalize(normal);
    float ice = smoothstep(0.16, 0.26, paint.b - paint.r) * (1.0 - surface.w);
#if WEAR
    vec2 downwind = position.xz * mat2(0.92, 0.39, -0.39, 0.92);
    vec4 g = texture(gravel, downwind * vec2(0.06, 0.17)) * 0.6;
#if SHINE
    g += texture(gravel, position.xz * 0.45) * 0.4;
#else
    g += 0.2;
#endif
    float near = 1.0 / (1.0 + dot(position - eye, position - eye) * 0.0008);
    n = normalize(n + vec3(g.x - 0.5, 0.0, g.y - 0.5) * (1.7 * near * (1.0 - ice)));
    albedo *= mix(1.0, 0.78 + 0.44 * g.a, near);
#endif
    vec3 light = lit(albedo, n, position, 0.14 + 0.7 * ice, 0.0, colour.a);
    return lamplit(light, albedo * (0.85 + n.x * 0.7), paint.a * (1.0 - surface.w));
}

void main()
{
    vec4 paint = texture(groundPaint, uv);
    if (snow > 0.0)
    {
        result = vec4(hazed(snowfield(paint), position), 1.0);
        return;
    }

    paint.a *= 1.0 - surface.w;
    vec3 albedo = mix(paint.rgb * paint.rgb, colour.rgb, surface.w);
    vec3 n = normalize(normal);
    float gloss = 0.12, open = colour.a;
#if WEAR
    vec3 facing = abs(normal);
    vec2 plane = facing.y > max(facing.x, facing.z) ? position.xz : facing.x > facing.z ? position.zy : position.xy;
    vec4 g = texture(gravel, plane * 0.37);
    float near = 1.0 / (1.0 + dot(position - eye, position - eye) * 0.0008);
    float wet = smoothstep(0.0, 0.25, paint.a - g.b * 0.75);
    float green = clamp((paint.g - paint.r) * 7.0 + 0.9, 0.0, 1.0);
    n = normalize(n + vec3(g.x - 0.5, 0.0, g.y - 0.5) * (mix(1.7, 0.7, green) * near * (1.0 - wet) * BUMPS));
    albedo *= mix(1.0, 0.45 + 1.1 * g.a, near * (0.3 + 0.7 * gravelDepth)) * (1.0 - 0.5 * paint.a) * (1.0 - 0.45 * wet);
    gloss = mix(0.14, 0.94, wet);
#endif
    vec3 c = lamplit(lit(albedo, n, position, gloss, 0.0, open), albedo, lamplight);
    float slant = 1.0 - clamp(normalize(eye - position).y, 0.0, 1.0);
    slant *= slant * slant;
#if MIRROR_FLOOR
    result = vec4(hazed(c, position), 1.0 - (0.24 + 0.5 * slant) * (0.4 + 1.2 * paint.a)); // over its own reflection
#else
#if !SHINE
    c += skyEdge * (slant * (gloss - 0.14) * 0.4);                 // puddles still catch the sky
#endif
    result = vec4(hazed(c, position), 1.0);
#endif
#if CLEARING
    if (cleared(position) > grain(gl_FragCoord.xy)) discard;
#endif
}
