// Foliage is lit per vertex, because thousands of tiny triangles multiply the cost of per-pixel work.
#include "vertex.glsl"
#include "sky.glsl"

uniform sampler2D movingShadow;
uniform vec3 movingShadowOrigin;
uniform vec2 movingShadowScale;
uniform vec4 tint;

out vec3 colour;

void main()
{
    vec3 p = (vec4(inPosition, 1.0) * place).xyz;
    vec3 n = normalize((vec4(inNormal.xyz, 0.0) * place).xyz);
    float sway = float(paintAndSway() >> 2) / 63.0;
    p.xz += sin(time * vec2(1.3, 1.7) + p.zx * 0.5 + p.y) * (sway * 0.05);
    float facing = dot(n, sunDirection), sun = inNormal.w;
#if MOVING_SHADOWS
    vec3 inMap = inShadowMap(p, movingShadowOrigin, movingShadowScale);
    if (all(lessThan(abs(inMap - 0.5), vec3(0.495)))) sun *= step(inMap.z - 0.002, textureLod(movingShadow, inMap.xy, 0.0).r);
#endif
    vec3 albedo = inColour.rgb * inColour.rgb * tint.rgb;
    albedo = mix(albedo, vec3(0.82, 0.86, 0.92), snow * smoothstep(0.2, 0.9, n.y) * inColour.a);
    vec3 ambient = mix(groundLight, skyLight, n.y * 0.5 + 0.5) * inColour.a;
    vec3 light = ambient + sunColour * (sun * mix(max(facing, 0.0), 0.35 + 0.5 * facing * facing, 0.8));
    colour = hazed(albedo * light, p);
    gl_Position = vec4(p, 1.0) * viewProjection;
}
