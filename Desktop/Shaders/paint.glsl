#ifdef ALONE
uniform sampler2D pictures;
#else
uniform sampler2DArray pictures;
#endif
in vec4 spot;
in vec4 tint;
out vec4 result;

// Blends as paint programs do, on screen values.
void main()
{
#ifdef ALONE
    vec4 texel = texture(pictures, spot.xy);
    texel.rgb = mix(texel.rgb * 12.92, pow(texel.rgb, vec3(1.0 / 2.4)) * 1.055 - 0.055, step(0.0031308, texel.rgb)) * texel.a;
#else
    vec4 texel = textureLod(pictures, spot.xyz, spot.w);
#endif
    result = vec4(min(texel.rgb * tint.rgb, texel.a), texel.a) * min(tint.a, 1.0);
}
