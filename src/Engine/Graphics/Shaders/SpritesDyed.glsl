// A plate to be dyed: red, green and blue hold how much of each tone a pixel has, and what is missing to alpha is line.
uniform vec4 _Line = vec4(0.0, 0.0, 0.0, 1.0);
uniform vec4 _Shade = vec4(0.5, 0.5, 0.5, 1.0);
uniform vec4 _Base = vec4(1.0, 1.0, 1.0, 1.0);
uniform vec4 _Light = vec4(1.0, 1.0, 1.0, 1.0);

#ifdef FRAGMENT
vec4 paint()
{
    vec4 plate = texture(_MainTex, uv);
    float line = max(plate.a - plate.r - plate.g - plate.b, 0.0);
    return vec4(line * _Line.rgb + plate.r * _Shade.rgb + plate.g * _Base.rgb + plate.b * _Light.rgb, plate.a) * tint;
}
#endif
