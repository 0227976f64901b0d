// A quad's vertex, in the layout of the canvas's Vertex.
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 place;
layout(location = 2) in vec4 colour;
layout(location = 3) in vec4 effect;

uniform vec2 screen;
uniform vec2 texels;

out vec2 uv;
out vec4 tint;
out float grey;

void main()
{
    uv = place / texels;
    tint = colour;
    grey = effect.x;
    gl_Position = vec4(position / screen * 2.0 - 1.0, 0.0, 1.0);
}
