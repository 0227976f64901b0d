// An image over its own blurred silhouette. Alpha is straight, in the inputs and in the result.
#include "image.glsl"
uniform sampler2D _AlphaTex;
uniform sampler2D _BlurTex;
uniform vec4 _OutlineColor;

void main()
{
    float cover = texture(_AlphaTex, at).a;
    float outline = texture(_BlurTex, at).a * _OutlineColor.a * (1.0 - cover);
    float alpha = cover + outline;
    result = vec4(mix(_OutlineColor.rgb, texture(_MainTex, at).rgb, cover / max(alpha, 0.001)), alpha);
}
