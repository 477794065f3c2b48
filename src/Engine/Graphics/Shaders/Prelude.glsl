// Stands before and after every shader: first what it may use, then (MAIN) the stage itself. A shader that defines PLAIN gives just a
// texture's pixel, or that times the tint.
#ifndef MAIN

uniform float _Time;

#ifdef VERTEX
uniform vec3 _ViewX, _ViewY;
uniform vec2 _PictureSize;
in vec2 vertexPosition;
in vec2 vertexTexture;
in vec4 vertexColor;
out vec2 uv;
out vec2 world;
noperspective out vec4 tint;
#endif

#ifdef FRAGMENT
uniform sampler2D _MainTex;
in vec2 uv;
in vec2 world;
noperspective in vec4 tint;
out vec4 pixel;
#ifdef CLIPS
uniform vec4 _ClipRange, _ClipArgs;
#endif
#endif

#else

#ifdef VERTEX
void main()
{
    uv = vertexTexture;
    tint = vec4(vertexColor.rgb * vertexColor.a, vertexColor.a);
    world = vertexPosition;
    gl_Position = vec4(dot(_ViewX, vec3(world, 1.0)), dot(_ViewY, vec3(world, 1.0)), 0.0, 1.0);
#ifdef SNAPS
    // Not at the half: texts in the middle of something often stand there, and rounding would tear them apart.
    vec2 middle = _PictureSize * 0.5;
    gl_Position.xy = floor(gl_Position.xy * middle + middle + 0.37) / middle - 1.0;
#endif
    // All pictures keep their first row at the top, and so are drawn upside down.
    gl_Position.y = -gl_Position.y;
}
#endif

#ifdef FRAGMENT
void main()
{
    pixel = paint();
#ifndef PLAIN
    // Without a step like this, drivers that draw by the processor may choose a quick way that is right only for a texture, or for a
    // texture times a tint.
    pixel = max(pixel, 0.0);
#endif
#ifdef CLIPS
    vec2 inward = (1.0 - abs((world - _ClipRange.xy) * _ClipArgs.z / _ClipRange.zw)) * _ClipArgs.xy;
    pixel *= clamp(min(inward.x, inward.y), 0.0, 1.0);
#endif
}
#endif

#endif
