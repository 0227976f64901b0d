// Sun, sky and haze: shared by everything that is lit. Their colours, and all else that a look decides, are in LookConstants.cs.
// Matrices are in C# order, so vectors go on the left: vec4(p, 1) * matrix.

uniform float time;
uniform vec3 eye;
uniform float haze;            // its density at the eye

// Maps a position into a shadow map. scale: map units per metre, across the map and along the sun's rays.
vec3 inShadowMap(vec3 position, vec3 origin, vec3 scale)
{
    return position * sunTurn * scale + origin;
}

// The environment colour in a direction: land below, sky above.
vec3 surroundings(vec3 d, float blur)
{
    float up = d.y;
    vec3 sky = mix(skyEdge, skyTop, sqrt(clamp(up, 0.0, 1.0)));
    float edge = mix(0.04, 0.6, blur);
    sky = mix(treeline.rgb, sky, smoothstep(treeline.a - edge, treeline.a + edge, up));
    return mix(groundLight, sky, smoothstep(-edge, edge, up));
}

// The fog's colour in a view direction.
vec3 hazeTint(vec3 d)
{
#if TEXTURE_FOG_ENABLED
    float towards = max(dot(d, sunDirection), 0.0);
    return hazeColour * hazeByDirection(d) + sunColour * (hazeSun * towards * towards * towards * towards);
#else
    return hazeColour;
#endif
}

vec3 hazed(vec3 colour, vec3 position)
{
    vec3 ray = position - eye;
    float far = length(ray);
    float climb = ray.y * hazeThinning;
    float thickness = haze / max(1.0 + climb * (0.5 + climb * 0.083), 0.2);      // close to (1 - exp(-climb)) / climb
    float amount = 1.0 - exp(-far * thickness * far * 0.011);       // clear up to the far side of the fight, then quickly thicker
    return mix(colour, hazeTint(ray / far), min(amount, maxHaze));
}
