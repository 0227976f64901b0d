// A mesh of light. Where it has normals, it fades as it turns away.
#include "air.glsl"

uniform vec4 tint;
uniform float brightness;
uniform float opacity;
uniform float nearFade;

out vec4 colour;
out float cover;

void main()
{
    vec4 world = vec4(inPosition, 1.0) * place;
    vec3 normal = (vec4(inNormal.xyz, 0.0) * place).xyz;
    float facing = dot(inNormal.xyz, inNormal.xyz) > 0.5 ? dot(normalize(normal), normalize(eye - world.xyz)) : 1.0;
    float away = nearFade > 0.0 ? smoothstep(0.35, 1.0, distance(eye, world.xyz) / nearFade) : 1.0;
    colour = vec4(airColour(world.xyz, 0.0, brightness) * tint.rgb, inColour.a * facing * facing * away * opacity * tint.a);
    cover = inSurface.x;
    gl_Position = world * viewProjection;
    gl_ClipDistance[0] = 1.0;
}
