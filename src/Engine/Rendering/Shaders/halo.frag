// A wide glare with soft rays, added to the image.
in vec2 across;
uniform vec3 tint;
out vec4 result;

void main()
{
    float fade = max(1.0 - length(across), 0.0), angle = atan(across.y, across.x);
    float rays = (0.5 + 0.5 * sin(angle * 11.0 + 2.0 * sin(angle * 4.0))) * (0.6 + 0.4 * sin(angle * 23.0 + 1.0));
    result = vec4(tint * (fade * fade * (0.55 + 0.45 * rays) + pow(fade, 7.0)), 0.0);
}
