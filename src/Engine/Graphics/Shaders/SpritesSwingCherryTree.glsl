// A cherry tree: light branches that nod as well as lean.
#sways CherryTree

#ifdef FRAGMENT
vec4 paint()
{
    return texture(_MainTex, uv) * tint;
}
#endif
