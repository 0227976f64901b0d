in vec4 colour;
in float cover;
out vec4 result;

void main() { result = vec4(colour.rgb, cover) * colour.a; }
