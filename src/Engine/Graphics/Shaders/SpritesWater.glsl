// Painted water. "_Depth" tells how far from the shore each place lies, 0 to 1, over the rectangle of the world from
// "_DepthPlace".xy in units of 1 / "_DepthPlace".zw; y points up. What is wet sways, glitters and laps.
uniform sampler2D _Depth;
uniform vec4 _DepthPlace;

#ifdef FRAGMENT
vec4 paint()
{
    vec2 at = (world - _DepthPlace.xy) * _DepthPlace.zw;
    float depth = texture(_Depth, vec2(at.x, 1.0 - at.y)).r;
    // Sines are dear where no graphics card helps: two must do for everything.
    vec2 wave = sin(vec2(world.x * 0.011 + world.y * 0.034 + _Time * 0.6, world.x * 0.019 - world.y * 0.027 - _Time * 0.5));
    vec4 color = texture(_MainTex, uv + wave * (min(depth * 3.0, 1.0) * 0.0014));
    float light = wave.x * wave.y * depth * 0.045;
    float lap = max(0.0, 0.6 - abs(depth - 0.2 - 0.06 * wave.y) * 17.0) * min(depth * 20.0, 1.0);
    color.rgb += light + lap * vec3(0.3, 0.25, 0.2);
    return color * tint;
}
#endif
