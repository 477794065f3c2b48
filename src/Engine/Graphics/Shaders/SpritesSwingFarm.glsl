// Crops and weeds: a gust runs over the fields, so neighbours lean one after the other.
#item vec4 _BasePos
#item float _Offset
#define MOVES

#ifdef VERTEX
vec2 place(vec2 at)
{
    float height = max(at.y - _BasePos.y, 0.0) / 40.0;
    float gust = sin(_Time * 1.7 - (_BasePos.x + _BasePos.y) * 0.012 + _Offset * 0.05);
    at.x += (gust * 1.3 + 0.3 * sin(_Time * 4.3 + _Offset)) * min(height, 1.5);
    return at;
}
#endif

#ifdef FRAGMENT
vec4 paint()
{
    return texture(_MainTex, uv) * tint;
}
#endif
