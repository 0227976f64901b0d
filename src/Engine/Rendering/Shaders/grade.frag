// From light to screen colour.
in vec2 at;

uniform sampler2D picture;
uniform sampler2D nearGlow;
uniform sampler2D wideGlow;
uniform float glow;
uniform float saturation;
uniform float desaturation;
uniform float aberration;

out vec4 result;

vec3 graded(vec3 light)
{
    vec3 x = light * exposure;
    float drained = desaturation * clamp(1.6 - 0.8 * (x.r - x.b), 0.0, 1.0);      // fire keeps its colour in a grey picture
    x = x * (x * 2.2 + 0.05) / (x * (x * 2.1 + 0.75) + 0.15);      // a toe for depth, a shoulder for highlights
    float grey = dot(x, vec3(0.25, 0.65, 0.10));
    x = mix(vec3(grey), x, saturation * (1.0 - drained));
    x *= mix(shadowTint, lightTint, smoothstep(0.0, 0.7, grey));
    x = sqrt(clamp(x, 0.0, 1.0));                                  // close enough to the sRGB curve
    return mix(x, x * x * (3.0 - 2.0 * x), contrast);
}

void main()
{
#if PORTRAIT
    vec4 drawn = texture(picture, at);
    result = vec4(graded(drawn.rgb / max(drawn.a, 0.004)), drawn.a);
#else
    vec2 fromMiddle = at - 0.5;
    vec3 light = texture(picture, at).rgb;
#if ABERRATION      // no plain "if": a software renderer would take both looks for every pixel anyway
    vec2 drift = fromMiddle * aberration * 0.009;
    light.rb = vec2(texture(picture, at - drift).r, texture(picture, at + drift).b);
#endif
#if GLOW
    light += (texture(nearGlow, at).rgb + texture(wideGlow, at).rgb * 1.3) * glow;
#endif
    vec3 shown = graded(light * (1.0 - vignette * dot(fromMiddle, fromMiddle) * 2.0));
    result = vec4(shown, FOR_SMOOTHING == 1 ? dot(shown, vec3(0.3, 0.6, 0.1)) : 1.0);   // smoothing looks for steps in alpha
#endif
}
