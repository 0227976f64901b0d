// The tube from the lens to the camera's subject, in which scenery gives way. Needs the eye.
uniform vec3 subject;
uniform vec2 clearingRadii;                // at the lens, at the subject

// How much of a surface is gone at a point, 0 to 1. What stands beside the subject or below it stays: that is cover, or a floor.
float cleared(vec3 point)
{
    vec3 way = subject - eye, fromEye = point - eye;
    float share = dot(fromEye, way) / dot(way, way);
    float aside = length(fromEye - way * share) / mix(clearingRadii.x, clearingRadii.y, max(share, 0.0));
    vec3 within = vec3((1.0 - aside) * 4.0, (0.95 - share) * 10.0, (point.y - subject.y) * 2.0 + 1.5);
    return clamp(min(within.x, min(within.y, within.z)), 0.0, 1.0);
}

// An even grain over the picture, 0 to 1: leaving pixels out by it needs no blending and no sorting.
float grain(vec2 pixel) { return fract(dot(pixel, vec2(0.7548777, 0.5698403))); }
