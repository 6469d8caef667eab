#ifdef LIVE
uniform sampler2D pictures;
#else
uniform sampler2DArray pictures;
#endif
in vec4 spot;
in vec4 tint;
out vec4 result;

// Blends as paint programs do, on screen values. The texels are multiplied by their opacity.
void main()
{
#ifdef LIVE
    vec4 texel = texture(pictures, spot.xy);
#else
    vec4 texel = textureLod(pictures, spot.xyz, spot.w);
#endif
    result = vec4(min(texel.rgb * tint.rgb, texel.a), texel.a) * min(tint.a, 1.0);
}
