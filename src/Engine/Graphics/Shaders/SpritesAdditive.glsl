// Light: brightens what lies behind and hides nothing.
#ifdef FRAGMENT
vec4 paint()
{
    return vec4((texture(_MainTex, uv) * tint).rgb, 0.0);
}
#endif
