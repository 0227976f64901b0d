#include "sky.glsl"

in vec2 at;

uniform vec3 lookForward;
uniform vec3 lookRight;                    // half the picture's width at distance 1
uniform vec3 lookUp;
uniform sampler2D clouds;

out vec4 result;

void main()
{
    vec3 d = normalize(lookForward + lookRight * (at.x * 2.0 - 1.0) + lookUp * (at.y * 2.0 - 1.0));
    float up = max(d.y, 0.0);
    float near = max(dot(d, sunDirection), 0.0), near2 = near * near, near4 = near2 * near2, near8 = near4 * near4;
    float near16 = near8 * near8, near32 = near16 * near16;
    vec3 colour = mix(skyEdge, skyTop, sqrt(up));
    colour += sunColour * (0.10 * near4 * near2 + 0.25 * near32 * near32);

    // a flat layer of clouds, brighter where it is thinner towards the sun
    vec2 p = d.xz / (up + 0.12) * 0.16 + time * 0.0008;
    float here = texture(clouds, p).r;
    float ahead = texture(clouds, p + sunDirection.xz * 0.018).r;
    float body = smoothstep(1.0 - cloudCover, 1.25 - cloudCover, here) * smoothstep(0.02, 0.2, up);
    float shade = clamp(0.55 + (here - ahead) * 3.0, 0.0, 1.0);
    vec3 cloud = mix(mix(skyTop, skyEdge, 0.6) * 0.9, skyEdge * 0.75 + sunColour * (0.26 + 0.5 * near8), shade);
    colour = mix(colour, cloud, body * 0.92);

    colour += sunColour * (smoothstep(0.99955, 0.9998, near) * 12.0 * (1.0 - body));
    colour = mix(colour, hazeTint(d), exp(-up * 14.0) * min(haze * 120.0, maxHaze));
    result = vec4(colour, 1.0);
}
