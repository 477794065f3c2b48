// Crops and weeds: gusts run over the fields, so neighbours bow one after the other.
#sways Crops
#define PLAIN

#ifdef FRAGMENT
vec4 paint()
{
    return texture(_MainTex, uv) * tint;
}
#endif
