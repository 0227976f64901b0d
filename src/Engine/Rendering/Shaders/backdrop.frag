// Half of the wide blur behind a window.
in vec2 at;

uniform sampler2D picture;
uniform vec2 stride;

out vec4 result;

void main()
{
    float weights[7] = float[](0.160, 0.147, 0.115, 0.076, 0.043, 0.021, 0.018);
    vec3 sum = texture(picture, at).rgb * weights[0];
    for (int i = 1; i < 7; i++)
        sum += (texture(picture, at + stride * float(i)).rgb + texture(picture, at - stride * float(i)).rgb) * weights[i];
    result = vec4(sum, 1.0);
}
