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

int paintAndSway() { return int(inSurface.w * 255.0 + 0.5); }
