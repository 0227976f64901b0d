// Sun, sky and haze: shared by everything that is lit.
// Matrices come in C# order, so vectors stand on the left: vec4(p, 1) * matrix.

uniform float time;
uniform vec3 eye;
uniform vec3 sunDirection;     // towards the sun
uniform vec3 sunColour;
uniform vec3 skyTop;
uniform vec3 skyEdge;          // sky at the horizon
uniform vec3 skyLight;         // what the whole sky throws on a level surface
uniform vec3 groundLight;      // light thrown back by the land
uniform vec3 haze;             // density at the eye, thinning per metre of height, glow towards the sun
uniform vec3 hazeColour;
uniform float rimLight;
uniform vec4 treeline;         // what mirrors see at the horizon; a: how high it reaches

// What a ray into the open meets: land below, sky above.
vec3 surroundings(vec3 d, float blur)
{
    float up = d.y;
    vec3 sky = mix(skyEdge, skyTop, sqrt(clamp(up, 0.0, 1.0)));
    float edge = mix(0.04, 0.6, blur);
    sky = mix(treeline.rgb, sky, smoothstep(treeline.a - edge, treeline.a + edge, up));
    return mix(groundLight, sky, smoothstep(-edge, edge, up));
}

vec3 hazed(vec3 colour, vec3 position)
{
    vec3 ray = position - eye;
    float far = length(ray);
    float climb = ray.y * haze.y;
    float thickness = haze.x / max(1.0 + climb * (0.5 + climb * 0.083), 0.2);      // close to (1 - exp(-climb)) / climb
    float amount = 1.0 - exp(-far * thickness * far * 0.011);       // clear up to the far side of the fight, then quickly thicker
    float towards = max(dot(ray / far, sunDirection), 0.0);
    vec3 tint = hazeColour + sunColour * (haze.z * towards * towards * towards * towards);
    return mix(colour, tint, amount);
}
