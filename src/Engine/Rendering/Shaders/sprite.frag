in vec4 colour;
in vec2 across;
flat in vec3 style;

uniform sampler2D clouds;

out vec4 result;

// As in SpriteShape.
const int PUFF = 0, GLOW_SPOT = 1, RING = 2, SQUARE = 3, BAND = 4;

void main()
{
    int shape = int(style.z);
    float rim = shape >= BAND ? across.x * across.x : dot(across, across);
    float inside = max(1.0 - rim, 0.0);
    float noise = texture(clouds, across * 0.13 + style.y).r * 1.7;

    float body;
    if (shape == GLOW_SPOT || shape == BAND) body = inside * inside * inside;
    else if (shape == RING) body = smoothstep(0.35, 0.8, rim) * min(inside * 5.0, 1.0) * (0.5 + 0.5 * noise);
    else if (shape == SQUARE) body = 1.0;
    else body = clamp(inside * mix(1.0, noise, shape == PUFF ? min(rim * 8.0, 1.0) : 1.0) * 1.6 - rim * 0.25, 0.0, 1.0);
    result = vec4(colour.rgb, style.x) * (colour.a * body);
}
