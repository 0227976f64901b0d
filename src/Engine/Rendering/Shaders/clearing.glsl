// The tube from the lens to the camera's subject, in which scenery is not drawn. Needs the eye uniform.
uniform vec3 subject;
uniform vec2 clearingRadii;                // at the lens, at the subject
uniform float nearFade;                    // metres around the lens, at any height, in which the material is not drawn

// How much of a surface is removed at a point, 0 to 1. Cover beside the subject and the floor below it are kept.
float cleared(vec3 point)
{
    vec3 way = subject - eye, fromEye = point - eye;
    float share = dot(fromEye, way) / dot(way, way);
    float aside = length(fromEye - way * share) / mix(clearingRadii.x, clearingRadii.y, max(share, 0.0));
    vec3 within = vec3((1.0 - aside) * 4.0, (0.95 - share) * 10.0, (point.y - subject.y) * 2.0 + 1.5);
    return clamp(max(min(within.x, min(within.y, within.z)), nearFade - length(fromEye.xz)), 0.0, 1.0);
}

// An even dither pattern, 0 to 1. Discarding pixels by it needs no blending or sorting.
float grain(vec2 pixel) { return fract(dot(pixel, vec2(0.7548777, 0.5698403))); }
