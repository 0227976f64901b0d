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
uniform vec4 cuts[3];                      // planes behind which scenery is not drawn
uniform vec3 cutShares;                    // below 1, only dots are left out; see clearing.glsl
uniform float isCut;                       // whether the mesh is scenery

// Negative behind any cut that has faded out entirely.
float beforeCuts(vec3 point)
{
    vec4 p = vec4(point, 1.0);
    vec3 before = vec3(dot(p, cuts[0]), dot(p, cuts[1]), dot(p, cuts[2])) + (1.0 - cutShares * isCut) * 1e6;
    return min(before.x, min(before.y, before.z));
}

int paintAndSway() { return int(inSurface.w * 255.0 + 0.5); }
