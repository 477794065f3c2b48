// A tree in the wind: the higher above its foot, the further it leans.
#sways Tree
#define PLAIN

#ifdef FRAGMENT
vec4 paint()
{
    return texture(_MainTex, uv) * tint;
}
#endif
