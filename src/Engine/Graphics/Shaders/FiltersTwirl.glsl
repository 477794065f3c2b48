// Turns the picture around a point, most in the middle and not at all beyond the radius.
uniform mat4 _RotationMatrix = mat4(1.0);
uniform vec4 _CenterRadius = vec4(0.5, 0.5, 0.3, 0.3);

#ifdef FRAGMENT
vec4 paint()
{
    vec2 away = vec2(uv.x, 1.0 - uv.y) - _CenterRadius.xy;
    vec2 turned = (_RotationMatrix * vec4(away, 0.0, 0.0)).xy;
    vec2 from = _CenterRadius.xy + mix(turned, away, min(length(away / _CenterRadius.zw), 1.0));
    return vec4(texture(_MainTex, vec2(from.x, 1.0 - from.y)).rgb, 1.0);
}
#endif
