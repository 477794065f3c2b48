// The colour table again, but around two characters the picture keeps its own colours, and they themselves most of all.
uniform sampler2D _ClutTex;
uniform float _Dimension = 16.0, _Scale = 0.9375, _Offset = 0.03125;
uniform vec4 _CharactorPosition00 = vec4(-9.0), _CharactorPosition01 = vec4(-9.0);

#ifdef FRAGMENT
float glow(vec2 at, vec2 light)
{
    vec2 away = at - light;
    away.x *= float(textureSize(_MainTex, 0).x) / float(textureSize(_MainTex, 0).y);
    return 1.0 - smoothstep(0.08, 0.34, length(away));
}

vec4 paint()
{
    vec4 picture = texture(_MainTex, uv);
    vec3 color = clamp(picture.rgb, 0.0, 1.0);
    float blue = color.b * (_Dimension - 1.0), square = floor(blue);
    vec2 at = vec2((color.r * _Scale + _Offset + square) / _Dimension, color.g * _Scale + _Offset);
    vec3 here = texture(_ClutTex, at).rgb;
    vec3 next = texture(_ClutTex, at + vec2((min(square + 1.0, _Dimension - 1.0) - square) / _Dimension, 0.0)).rgb;
    vec3 dusk = mix(here, next, blue - square);

    // Positions count from the lower left corner, the picture from the upper one.
    vec2 up = vec2(uv.x, 1.0 - uv.y);
    float light = 0.6 * max(glow(up, _CharactorPosition00.xy), glow(up, _CharactorPosition01.xy));
    float marked = 1.0 - picture.a;
    return vec4(mix(dusk, color, max(light, marked * 0.9)), 1.0);
}
#endif
