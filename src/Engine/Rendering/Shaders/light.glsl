// One surface under sun, sky and lamps, with its shadows.
#include "sky.glsl"

#if LAMPS
const int MOST_LAMPS = 4;
uniform vec4 lampPlaces[MOST_LAMPS];    // w: reach
uniform vec4 lampLights[MOST_LAMPS];

vec3 lampLight(vec3 position, vec3 normal, vec3 view, float gloss, out vec3 spots)
{
    vec3 sum = vec3(0.0);
    spots = vec3(0.0);
    for (int i = 0; i < MOST_LAMPS; i++)
    {
        vec3 to = lampPlaces[i].xyz - position;
        float d = dot(to, to), fall = max(1.0 - d / (lampPlaces[i].w * lampPlaces[i].w), 0.0);
        vec3 way = to * inversesqrt(d + 0.0001);
        vec3 light = lampLights[i].rgb * (fall * fall);
        sum += light * max(dot(normal, way) * 0.8 + 0.2, 0.0);
        spots += light * pow(max(dot(normal, normalize(way + view)), 0.0), 8.0 + gloss * 200.0) * (0.2 + gloss * 3.0);
    }
    return sum;
}
#endif

#if POOL
uniform vec4 pool;                // the sun is a spotlight: middle and radius of its pool of light
#endif

uniform sampler2D stillShadow;    // all static casters
uniform vec3 stillShadowOrigin;
uniform vec3 stillShadowScale;
uniform float stillShadowSize;
uniform float stillShadowOffset;  // metres along the normal that keep a surface out of its own shadow
uniform sampler2D movingShadow;   // moving casters near the camera
uniform vec3 movingShadowOrigin;
uniform vec3 movingShadowScale;
uniform float movingShadowSize;
uniform float movingShadowOffset;

// Four texels: (0,1) (1,1) (1,0) (0,0).
vec4 gather(sampler2D map, float size, vec2 corner)
{
#ifdef GL_ARB_texture_gather
    return textureGather(map, corner);
#else
    vec2 d = vec2(-0.5, 0.5) / size;
    return vec4(texture(map, corner + d.xy).r, texture(map, corner + d.yy).r,
                texture(map, corner + d.yx).r, texture(map, corner + d.xx).r);
#endif
}

// Weighted so that the edge moves smoothly.
float softShadow(sampler2D map, float size, vec3 p)
{
    vec2 at = p.xy * size - 0.5;
    vec2 part = fract(at);
    vec2 corner = (floor(at) + 1.0) / size;
    float texel = 1.0 / size;
#if SOFT_SHADOWS
    vec4 lowLeft = step(p.z, gather(map, size, corner + vec2(-texel, -texel)));
    vec4 lowRight = step(p.z, gather(map, size, corner + vec2(texel, -texel)));
    vec4 highLeft = step(p.z, gather(map, size, corner + vec2(-texel, texel)));
    vec4 highRight = step(p.z, gather(map, size, corner + vec2(texel, texel)));
    vec4 columns = vec4(1.0 - part.x, 1.0, 1.0, part.x);
    vec4 rows = vec4(1.0 - part.y, 1.0, 1.0, part.y);
    float sum = dot(columns, vec4(lowLeft.w, lowLeft.z, lowRight.w, lowRight.z)) * rows.x
              + dot(columns, vec4(lowLeft.x, lowLeft.y, lowRight.x, lowRight.y)) * rows.y
              + dot(columns, vec4(highLeft.w, highLeft.z, highRight.w, highRight.z)) * rows.z
              + dot(columns, vec4(highLeft.x, highLeft.y, highRight.x, highRight.y)) * rows.w;
    return sum / 9.0;
#else
    vec4 four = step(p.z, gather(map, size, corner));
    return mix(mix(four.w, four.z, part.x), mix(four.x, four.y, part.x), part.y);
#endif
}

// Beyond the map's edge everything is lit.
float mapped(sampler2D map, float size, vec3 p)
{
    vec2 beyond = step(vec2(0.495), abs(p.xy - 0.5));
    p.z = min(p.z, 1.0);
    return max(softShadow(map, size, p), max(beyond.x, beyond.y));
}

float sunReaches(vec3 position, vec3 normal)
{
    vec3 p = inShadowMap(position + normal * stillShadowOffset, stillShadowOrigin, stillShadowScale);
    float sun = mapped(stillShadow, stillShadowSize, p);
#if MOVING_SHADOWS
    p = inShadowMap(position + normal * movingShadowOffset, movingShadowOrigin, movingShadowScale);
    sun *= mapped(movingShadow, movingShadowSize, p);
#endif
    return sun;
}

// One surface under sun and sky. open: share of the sky that reaches it.
vec3 lit(vec3 albedo, vec3 normal, vec3 position, float gloss, float metal, float open)
{
    albedo *= albedoTint;
    vec3 view = normalize(eye - position);
    float facing = dot(normal, sunDirection);
    float sun = sunReaches(position, normal);
#if POOL
    sun *= 1.0 - smoothstep(pool.w * 0.35, pool.w, length(position.xz - pool.xz));
#endif
    float direct = max(facing, 0.0) * sun;

    vec3 ambient = ambientLight(normal) * open;
    vec3 diffuse = ambient + sunColour * direct;
#if LAMPS
    vec3 spots;
    diffuse += lampLight(position, normal, view, gloss, spots) * open;
#endif
    vec3 colour = albedo * (1.0 - metal) * diffuse;

#if SHINE
    float edge = 1.0 - min(abs(dot(normal, view)), 1.0);               // smooth normals turn away before their face does
    float grazing = edge * edge * edge;
    vec3 mirror = mix(vec3(0.04), albedo, metal);
    vec3 halfway = normalize(view + sunDirection);
    float sharp = exp2(1.0 + gloss * 9.0);
    float spot = pow(max(dot(normal, halfway), 0.0), sharp) * (sharp + 8.0) * 0.04;
    colour += mirror * sunColour * min(spot, 40.0) * max(facing, 0.0) * sun;

#if LAMPS
    colour += mirror * spots * open;
#endif
    vec3 bounced = reflect(-view, normal);
    vec3 seen = surroundings(bounced, 1.0 - gloss) * (open * open);
    colour += seen * (mirror + (max(vec3(gloss * 0.7), mirror) - mirror) * grazing);
    colour += skyEdge * (grazing * edge * rimLight * open);
#else
    colour += skyEdge * (0.05 * open);                                // the same in brightness, without a direction
#endif
    return colour;
}
