in vec2 uv;
in vec4 tint;
in float grey;

uniform sampler2D picture;
uniform float isStraight;                  // the atlas is multiplied by its alpha already; other textures are not

out vec4 result;

void main()
{
    vec4 pixel = texture(picture, uv);
    pixel.rgb *= mix(1.0, pixel.a, isStraight);
    pixel *= tint;
    result = vec4(mix(pixel.rgb, vec3(dot(pixel.rgb, vec3(0.299, 0.587, 0.114))), grey), pixel.a);
}
