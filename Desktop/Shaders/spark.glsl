// The picture's alpha tells how deep inside the shape a place lies (0.1 at the edge), its red how light the tone is there.
const float EDGE = 0.1, RIM = 0.22, HEART = 0.6;

vec4 look()
{
    vec4 shape = texture(picture, spot);
    float left = shape.a - mix(EDGE, 1.0, own.y), soft = fwidth(shape.a) * 0.7 + 0.002;
    float cover = smoothstep(-soft, soft, left), core = smoothstep(RIM - soft, RIM + soft, left), heart = smoothstep(HEART - soft, HEART + soft, left);
    return vec4(albedo.rgb * shape.r + shine * (0.72 * core + 0.5 * heart), albedo.a * cover);
}
