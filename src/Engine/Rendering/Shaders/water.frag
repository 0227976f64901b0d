// Running water: two layers of ripples drift along u, mirror the sky between dark trunks, and break into foam.
#include "light.glsl"

in vec3 position;
in vec3 normal;
in vec2 uv;
in vec4 colour;                            // a: opacity
in vec4 surface;                           // w: foam

uniform sampler2D wear;

out vec4 result;

void main()
{
    vec3 slow = texture(wear, uv * vec2(0.055, 0.09) + vec2(time * 0.04, 0.0)).rgb;
    vec3 quick = texture(wear, uv * vec2(0.07, 0.2) + vec2(time * 0.13, slow.r * 0.06)).rgb;
    vec3 n = normalize(normal + vec3(slow.b - 0.5, 0.0, quick.b - 0.5) * 0.08);
    vec3 view = normalize(eye - position), bounced = reflect(-view, n);
    float sun = sunReaches(position, vec3(0.0, 1.0, 0.0));

    // Gaps between the trunks depend only on the heading, so they are mirrored as streaks towards the eye.
    float gap = smoothstep(0.46, 0.62, textureLod(wear, normalize(bounced.xz) * 0.55, 2.0).r * 0.6 + quick.b * 0.4);
    vec3 mirrored = mix(treeline.rgb + skyTop * 0.12, mix(skyEdge * 0.8, skyTop * 1.3, min(abs(bounced.y) * 4.0, 0.92)), gap * 0.85);
    float slant = 1.0 - clamp(dot(n, view), 0.0, 1.0);
    float mirror = (0.1 + 0.55 * slant * slant * slant) * min(colour.a * 5.0, 1.0);

    float foam = smoothstep(1.02, 1.22, surface.w * 0.85 + quick.b * 0.45 + slow.r * 0.35);
    vec3 light = skyLight + sunColour * (sun * 0.35);
    float cover = mix(colour.a + mirror * (1.0 - colour.a), 1.0, foam);
    vec3 water = colour.rgb * light * (colour.a * (1.0 - mirror)) + mirrored * mirror;
    float towardsSun = pow(max(dot(bounced, sunDirection), 0.0), 40.0);
    float glint = smoothstep(0.7, 0.8, quick.g * 0.6 + slow.b * 0.2 + quick.b * 0.2 + towardsSun * 0.16);
    water += sunColour * (glint * sun * colour.a * 0.16);
    water = mix(water, (light + skyEdge * 0.5) * 0.7, foam);
    result = vec4(hazed(water / max(cover, 0.01), position) * cover, cover);
}
