// Where brightness jumps, a pixel is blended with its neighbours along the edge.
#include "image.glsl"

vec3 tap(vec2 texels) { return texture(_MainTex, at + texels * _TexelSize).rgb; }

float brightness(vec3 colour) { return dot(colour, vec3(0.3, 0.6, 0.1)); }

void main()
{
    float northEast = brightness(tap(vec2(0.5, 0.5))), southWest = brightness(tap(vec2(-0.5, -0.5)));
    float northWest = brightness(tap(vec2(-0.5, 0.5))), southEast = brightness(tap(vec2(0.5, -0.5)));
    float rising = northEast - southWest, falling = southEast - northWest;
    vec2 slope = vec2(rising + falling, rising - falling);
    float jump = length(slope);

    // The flatter an edge, the longer its steps, and the farther along it the samples must reach.
    vec2 along = vec2(-slope.y, slope.x) / max(jump, 0.001);
    float reach = min(0.3 / max(min(abs(along.x), abs(along.y)), 0.01), 1.6) * smoothstep(0.03, 0.16, jump);
    vec3 near = tap(along * reach * 0.33) + tap(along * reach * -0.33), far = tap(along * reach) + tap(along * -reach);
    result = vec4((near + far) * 0.25, 1.0);
}
