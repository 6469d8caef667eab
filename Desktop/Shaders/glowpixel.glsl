uniform sampler2DArray pictures;
in vec3 spot;
in vec4 albedo;
in vec4 shine;
out vec4 result;

void main()
{
    vec4 texel = texture(pictures, spot);
    float alpha = texel.a * albedo.a;
    vec3 color = light(texel.rgb / max(texel.a, 0.001)) * albedo.rgb + shine.rgb;
    result = vec4(color * alpha, alpha * shine.w);
}
