// A lens: the middle comes nearer, the sides bend away.
uniform float _Intensity = 1.0;

#ifdef FRAGMENT
vec4 paint()
{
    vec2 from = uv * 2.0 - 1.0;
    float bend = 0.25 * _Intensity;
    from *= (1.0 + bend * dot(from, from)) / (1.0 + 2.0 * bend);
    return vec4(texture(_MainTex, from * 0.5 + 0.5).rgb, 1.0);
}
#endif
