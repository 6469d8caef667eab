in vec2 spot;
out vec4 result;

// Where clouds keep the sun from the ground: broad shapes that drift with the wind and end before the map does. And the
// light that plays on grass where a wave bends it.
void main()
{
    vec2 place = area.xy + spot / area.zw, p = (place + eye.w * vec2(1.3, -0.6)) * 0.024, border = smoothstep(0.0, 0.06, min(spot, 1.0 - spot));
    float mass = noise(p) * 0.6 + noise(p * 2.3 + 7.0) * 0.28 + noise(p * 5.7 + 3.0) * 0.12;
    result = vec4(vec3(0.16 * smoothstep(0.3, 0.4, push(place))), smoothstep(0.57, 0.61, mass) * border.x * border.y);
}
