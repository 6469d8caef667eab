layout(location = 0) in vec4 place;      // w: how much nearer to the viewer it counts
layout(location = 1) in vec3 where;      // in the atlas, and its layer
layout(location = 2) in vec4 color;      // light
layout(location = 3) in vec4 glow;       // light that is added; w: how much it hides

out vec3 spot;
out vec4 albedo;
out vec4 shine;

void main()
{
    float far = haze.a * smoothstep(range.x, range.y, distance(place.xyz, eye.xyz));
    spot = where;
    albedo = vec4(color.rgb * (1.0 - far), color.a);
    shine = vec4(mix(glow.rgb, haze.rgb * glow.w, far), glow.w);
    gl_Position = nearer(place.xyz, place.w);
}
