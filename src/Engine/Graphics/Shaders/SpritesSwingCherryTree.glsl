// A cherry tree: light branches that nod as well as lean.
#item vec4 _BasePos
#item float _Offset
#define MOVES

#ifdef VERTEX
vec2 place(vec2 at)
{
    float height = max(at.y - _BasePos.y, 0.0) / 100.0;
    float lean = sin(_Time * 0.8 + _Offset) + 0.4 * sin(_Time * 1.9 + _Offset * 2.3);
    float nod = sin(_Time * 1.6 + _Offset + (at.x - _BasePos.x) * 0.03);
    at += vec2(lean * 2.4, nod * 0.8) * height * height;
    return at;
}
#endif

#ifdef FRAGMENT
vec4 paint()
{
    return texture(_MainTex, uv) * tint;
}
#endif
