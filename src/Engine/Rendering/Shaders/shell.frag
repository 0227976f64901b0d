// A glowing shell that is brightest at its outline and along its edges.
#include "sky.glsl"
#include "dissolve.glsl"

in vec3 position;
in vec3 normal;
in vec2 uv;
in vec4 surface;                           // w: edge

uniform sampler2D wear;
uniform vec4 tint;
uniform float brightness;
uniform vec2 wave;                         // how far its ring has run, how much of it has dissolved
uniform mat4 viewProjection;

out vec4 result;

// A shell close to the eye opens around the middle of the picture, so that it does not tint what the player aims at.
float besideLineOfSight()
{
    vec4 clip = vec4(position, 1.0) * viewProjection;
    float fromMiddle = length(clip.xy * vec2(1.4, 1.0)) / clip.w;
    return max(smoothstep(0.08, 0.3, fromMiddle), smoothstep(15.0, 18.0, clip.w));
}

void main()
{
    float noise = texture(wear, uv * 0.6 + time * vec2(0.02, 0.05)).r;
#if SHIELD_WAVE
    float ring = max(1.0 - abs(acos(normalize(normal).y) / 3.1416 - wave.x) * 8.0, 0.0) * step(wave.y, noise);
    result = vec4(tint.rgb * (brightness * 2.5), 0.4) * (ring * ring * opacity * tint.a);
    return;
#endif
    float outline = 1.0 - min(abs(dot(normalize(normal), normalize(eye - position))), 1.0);
    float strength = 0.03 + 0.08 * noise + outline * outline * outline * (0.6 + noise) + dissolve(noise) * 1.5;
    strength += smoothstep(0.82, 0.97, surface.w) * (0.1 + 1.1 * outline * outline);
    result = vec4(tint.rgb * (strength * brightness * 1.6), min(strength * 0.6, 1.0)) * (opacity * tint.a * besideLineOfSight());
}
