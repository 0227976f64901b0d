// A mesh vertex in the layout of PackedVertex, and its transform.
layout(location = 0) in vec3 inPosition;
layout(location = 1) in vec4 inNormal;     // w: worn edge; foliage: whether the sun reaches it
layout(location = 2) in vec2 inUv;
layout(location = 3) in vec4 inColour;     // a: open sky; shapes of light: strength
layout(location = 4) in vec4 inSurface;    // gloss, metal, glow, paint slot and sway
layout(location = 5) in vec4 inTravel;     // to the next link of a track, in half metres; w: -1 left, 1 right

#if INSTANCED
layout(location = 6) in mat4 place;
#else
uniform mat4 place;
#endif
uniform mat4 viewProjection;
uniform vec4 cuts[4];                      // planes
uniform vec4 cutParts;                     // the part of the scenery that each of them cuts

// Negative behind a cut of the vertex's own part. The part's number takes the bytes that only tracks need.
// What belongs to no part is cut by all, unless it is spared.
float beforeCuts(vec3 point, float spared)
{
    float part = abs(inTravel.w) < 0.5 ? dot(round(inTravel.yz * 127.0), vec2(1.0, 127.0)) : 0.0;
    vec4 p = vec4(point, 1.0);
    vec4 before = vec4(dot(p, cuts[0]), dot(p, cuts[1]), dot(p, cuts[2]), dot(p, cuts[3]));
    before += (part > 0.0 ? abs(cutParts - part) : vec4(spared)) * 1e6;
    return min(min(before.x, before.y), min(before.z, before.w));
}

int paintAndSway() { return int(inSurface.w * 255.0 + 0.5); }
