// Gives each colour another one, from a strip of squares: red grows to the right, green downwards, blue from square to square.
uniform sampler2D _ClutTex;
uniform float _Dimension = 16.0, _Scale = 0.9375, _Offset = 0.03125;

#ifdef FRAGMENT
vec4 paint()
{
    vec3 color = clamp(texture(_MainTex, uv).rgb, 0.0, 1.0);
    float blue = color.b * (_Dimension - 1.0), square = floor(blue);
    vec2 at = vec2((color.r * _Scale + _Offset + square) / _Dimension, color.g * _Scale + _Offset);
    vec3 here = texture(_ClutTex, at).rgb;
    vec3 next = texture(_ClutTex, at + vec2((min(square + 1.0, _Dimension - 1.0) - square) / _Dimension, 0.0)).rgb;
    return vec4(mix(here, next, blue - square), 1.0);
}
#endif
