// A picture of the same size, pixel for pixel.
#ifdef FRAGMENT
vec4 paint()
{
    return vec4(texelFetch(_MainTex, ivec2(gl_FragCoord.xy), 0).rgb, 1.0);
}
#endif
