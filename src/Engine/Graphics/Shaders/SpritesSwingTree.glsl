// A tree in the wind: the higher above its foot, the further it leans.
#item vec4 _BasePos
#item float _Offset
#define MOVES

#ifdef VERTEX
vec2 place(vec2 at)
{
    float height = max(at.y - _BasePos.y, 0.0) / 100.0;
    float lean = sin(_Time * 1.1 + _Offset) + 0.35 * sin(_Time * 2.7 + _Offset * 1.7);
    at.x += lean * height * height * 1.6;
    return at;
}
#endif

#ifdef FRAGMENT
vec4 paint()
{
    return texture(_MainTex, uv) * tint;
}
#endif
