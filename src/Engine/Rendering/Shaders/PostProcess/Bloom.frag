#include "image.glsl"
uniform sampler2D _BlurTex;
uniform float _Intensity;
uniform float _Threshold;

void main()
{
    result = texture(_MainTex, at);
    result.rgb += max(texture(_BlurTex, at).rgb - _Threshold, 0.0) * _Intensity;
}
