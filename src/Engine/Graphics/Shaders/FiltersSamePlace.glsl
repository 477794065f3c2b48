// Another picture's pixels as they are, with the marks that their alpha may carry. For passes that replace what was there.
#define PLAIN

#ifdef FRAGMENT
vec4 paint()
{
    return texture(_MainTex, uv);
}
#endif
