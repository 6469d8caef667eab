layout(location = 0) in vec3 place;
layout(location = 1) in vec3 where;      // in the atlas, and its layer
layout(location = 2) in vec4 color;      // light
layout(location = 3) in vec4 glow;       // light that is added; w: how much it hides, and 2 more when nothing hides it

out vec3 spot;
out vec4 albedo;
out vec4 shine;

void main()
{
    float cover = mod(glow.w, 2.0), far = haze.a * smoothstep(range.x, range.y, distance(place, eye.xyz));
    spot = where;
    albedo = vec4(color.rgb * (1.0 - far), color.a);
    shine = vec4(mix(glow.rgb, haze.rgb * cover, far), cover);
    gl_Position = toScreen * vec4(place, 1);
    if (glow.w > 1.5) gl_Position.z = -0.9999 * gl_Position.w;
}
