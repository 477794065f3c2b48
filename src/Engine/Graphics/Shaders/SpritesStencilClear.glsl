// Hides the marks of those who stand behind it. Every solid sprite does; this one says so.
#define PLAIN

#ifdef FRAGMENT
vec4 paint()
{
    return texture(_MainTex, uv) * tint;
}
#endif
