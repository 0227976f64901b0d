#include "vertex.glsl"

uniform vec4 paints[3];                    // main, trim, accent
uniform vec4 tint;
uniform vec2 trackOffsets;
uniform float mud;                         // how much of it there is
uniform float mudLevel;
uniform float modelLamplight;              // from the light probes; scenery has it in its vertices

out vec3 position;
out vec3 normal;
out vec2 uv;
out vec4 colour;
out vec4 surface;                          // gloss, metal, glow, worn edge
out float lamplight;

void main()
{
    float isTrack = abs(inTravel.w);
    float run = (inTravel.w < 0.0 ? trackOffsets.x : trackOffsets.y) * isTrack;
    vec4 world = vec4(inPosition + inTravel.xyz * (run * 0.5), 1.0) * place;
    position = world.xyz;
    normal = (vec4(inNormal.xyz, 0.0) * place).xyz;
    uv = inUv;

    int slot = paintAndSway() & 3;
    vec3 own = inColour.rgb * inColour.rgb * (inColour.rgb * 0.25 + 0.75);
    own *= slot == 0 ? vec3(1.0) : slot == 1 ? paints[0].rgb : slot == 2 ? paints[1].rgb : paints[2].rgb;
#if !BURNT
    own *= tint.rgb;
#endif
    float splashed = clamp((mudLevel + 1.0 - world.y) * 0.75, 0.0, 0.6) * clamp(1.0 - inSurface.z * 9.0, 0.0, 1.0) * mud;
    colour = vec4(mix(own, mudColour, splashed), inColour.a);
    surface = vec4(inSurface.xyz, inNormal.w);
    lamplight = inTravel.x * (1.0 - isTrack) + modelLamplight * inColour.a * (0.72 + 0.28 * normal.y);
    gl_Position = world * viewProjection;
    gl_ClipDistance[0] = beforeCuts(position, 1.0);
}
