in vec4 colour;
in vec2 across;
flat in vec3 style;
flat in vec3 flow;
flat in float sharpness;
in float away;
uniform sampler2D clouds;
uniform sampler2D sceneDepth;
uniform vec2 planes;                       // near, far
out vec4 result;

// As in SpriteShape.
const int PUFF = 0, GLOW_SPOT = 1, RING = 2, SQUARE = 3, STAR = 4, FIRE = 5, BAND = 6;

// From soot over red and orange to yellow, at about 1.
vec3 glowOf(float heat)
{
    float squared = heat * heat;
    return vec3(min(squared * 2.5, heat), squared * 0.24, squared * squared * 0.035) + vec3(0.014, 0.011, 0.009);
}

void main()
{
    int shape = int(style.z);
    float rim = shape >= BAND ? across.x * across.x : dot(across, across);
    float inside = max(1.0 - rim, 0.0);
    vec2 swirled = across + vec2(-across.y, across.x) * (inside * flow.y);
    float noise = texture(clouds, swirled * flow.z + style.y).r * 1.7;
    vec3 light = colour.rgb;
    float body;
    if (shape == GLOW_SPOT || shape == BAND) body = inside * inside * inside;
    else if (shape == RING) body = smoothstep(0.35, 0.8, rim) * min(inside * 5.0, 1.0) * (0.5 + 0.5 * noise);
    else if (shape == SQUARE) body = 1.0;
    else if (shape == STAR)
    {
        vec2 arms = sqrt(abs(across));
        float depth = max(1.0 - (arms.x + arms.y) * (1.25 - 0.3 * noise), 0.0) * inside;
        body = min(depth * depth * 13.0, 1.0);
        light += max(light.r, light.b) * depth * depth * depth * 0.8;      // white in its heart
    }
    else if (shape == FIRE)
    {
        float thickness = inside * 1.1 + noise * 1.3 - 1.15 - flow.x * 0.35;
        body = clamp(min(thickness * 4.0, inside * 4.0), 0.0, 1.0) * min((1.0 - flow.x) * 3.0, 1.0);
        light *= glowOf(max(thickness * 0.75 + 0.6 - flow.x * 1.15, 0.0));
    }
    else if (shape == PUFF) body = clamp(inside * 1.5 + noise * 0.55 - 0.88, 0.0, 1.0) * min(inside * 3.0, 1.0);
    else body = clamp(inside * noise * 1.6 - rim * 0.25, 0.0, 1.0);
    float behind = planes.x * planes.y / mix(planes.y, planes.x, texelFetch(sceneDepth, ivec2(gl_FragCoord.xy), 0).r);
    body *= clamp((behind - away) * sharpness + inside, 0.0, 1.0);
    result = vec4(light, style.x) * (colour.a * body);
}
