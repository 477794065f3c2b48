// The picture as it is. Its alpha may carry marks, so it doesn't count.
#ifdef FRAGMENT
vec4 paint()
{
    return vec4(texture(_MainTex, uv).rgb, 1.0);
}
#endif
