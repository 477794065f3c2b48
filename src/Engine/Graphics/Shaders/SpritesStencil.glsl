// Whoever is drawn with it stands out from the screen filter that follows.
#marks
#define PLAIN

#ifdef FRAGMENT
vec4 paint()
{
    return texture(_MainTex, uv) * tint;
}
#endif
