// Pass 0 shows depth, pass 1 the normals in view space.
#include "image.glsl"
uniform sampler2D _CameraDepthTexture;
uniform vec4 _Lens;                        // half the view at distance 1, near plane, far plane
uniform float _Range;

void main()
{
    float depth = _Lens.z * _Lens.w / mix(_Lens.w, _Lens.z, texture(_CameraDepthTexture, at).r);
    vec3 position = vec3((at * 2.0 - 1.0) * _Lens.xy, 1.0) * depth;
    vec3 normal = normalize(cross(dFdy(position), dFdx(position))) * vec3(1.0, 1.0, -1.0);
    result = vec4((PASS == 0 ? vec3(1.0) : normal * 0.5 + 0.5) * max(1.0 - depth / _Range, 0.0), 1.0);
}
