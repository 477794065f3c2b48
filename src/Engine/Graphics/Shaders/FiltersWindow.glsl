// A picture of the same size, pixel for pixel, for windows: they keep their first row at the bottom.
#ifdef FRAGMENT
vec4 paint()
{
    return vec4(texelFetch(_MainTex, ivec2(gl_FragCoord.x, float(textureSize(_MainTex, 0).y) - gl_FragCoord.y), 0).rgb, 1.0);
}
#endif
