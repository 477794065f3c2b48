// Crops and weeds: a gust runs over the fields, so neighbours lean one after the other.
#sways Crops
#define PLAIN

#ifdef FRAGMENT
vec4 paint()
{
    return texture(_MainTex, uv) * tint;
}
#endif
