// Letters are drawn at their size on the screen; on whole pixels they stay as sharp as they were made.
#define SNAPS

#ifdef FRAGMENT
vec4 paint()
{
    return texture(_MainTex, uv) * tint;
}
#endif
