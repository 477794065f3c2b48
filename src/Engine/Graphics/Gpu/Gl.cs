/*
 * Binds the OpenGL functions the engine calls to unmanaged function pointers held in static
 * fields, beside the constants passed to them. Load fills the fields by asking the caller's lookup
 * for each name with "gl" in front, so it must run with a context current before anything here is
 * called; until then the pointers are null, and calling one would bring the process down. A
 * missing function ends Load with a HostException, except for the one that callers test for null.
 * The fields are shared by the whole process, so a second Load overwrites them for everybody. Gpu,
 * GpuTexture and FrameReader then call straight through them, with no check of arguments or of
 * driver errors in between.
 */
using System.Runtime.InteropServices;

namespace Marrowby.Engine;

/// <summary>The entry points of OpenGL 3.3 that the engine uses, under their own names without "gl".</summary>
internal static unsafe class Gl
{
    /// <summary>
    /// These values are fixed by the OpenGL headers and must not be renumbered. They are plain ints
    /// so that they fit the int parameters below without casts. The two memory queries belong to
    /// vendor extensions, not to OpenGL 3.3, so a driver may reject them; Gpu therefore zeroes its
    /// answer before each.
    /// </summary>
    public const int
        Texture2D = 0x0DE1, Framebuffer = 0x8D40, ArrayBuffer = 0x8892, ElementArrayBuffer = 0x8893,
        ColorAttachment0 = 0x8CE0, FramebufferComplete = 0x8CD5,
        Rgba = 0x1908, Rgba8 = 0x8058, Red = 0x1903, R8 = 0x8229, UnsignedByte = 0x1401, UnsignedInt = 0x1405, Float = 0x1406,
        Bgra = 0x80E1, UnsignedByteReversed = 0x8367,
        MinFilter = 0x2801, MagFilter = 0x2800, WrapS = 0x2802, WrapT = 0x2803, MaxLevel = 0x813D, LodBias = 0x8501,
        SwizzleG = 0x8E43, SwizzleB = 0x8E44, SwizzleA = 0x8E45,
        Linear = 0x2601, LinearMipmapNearest = 0x2701, LinearMipmapLinear = 0x2703, ClampToEdge = 0x812F,
        UnpackAlignment = 0x0CF5, PackAlignment = 0x0D05, UnpackRowLength = 0x0CF2,
        Blend = 0x0BE2, One = 1, OneMinusSrcAlpha = 0x0303, DepthTest = 0x0B71, CullFace = 0x0B44, ScissorTest = 0x0C11,
        ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9, Nearest = 0x2600, ColorBufferBit = 0x4000, Triangles = 4, StreamDraw = 0x88E0,
        VertexShader = 0x8B31, FragmentShader = 0x8B30, CompileStatus = 0x8B81, LinkStatus = 0x8B82, ActiveUniforms = 0x8B86,
        FloatVec2 = 0x8B50, FloatVec3 = 0x8B51, FloatVec4 = 0x8B52, FloatMat4 = 0x8B5C, Sampler2D = 0x8B5E, Texture0 = 0x84C0,
        Renderer = 0x1F01, WorkDone = 0x9117, DedicatedMemory = 0x9047, FreeTextureMemory = 0x87FC;

    public static delegate* unmanaged<int, byte*> GetString;
    /// <summary>
    /// Writes as many ints as the queried value has, with no length given, so the caller's buffer
    /// must be big enough. FreeTextureMemory yields four, which is why Gpu reserves four.
    /// </summary>
    public static delegate* unmanaged<int, int*, void> GetIntegerv;
    public static delegate* unmanaged<int, void> Enable, Disable, ActiveTexture, Clear;
    /// <summary>
    /// Sets context state that outlives the call and governs later transfers. GpuTexture.Update
    /// therefore puts UnpackRowLength back to 0, or the next upload would step through its rows by
    /// the wrong width.
    /// </summary>
    public static delegate* unmanaged<int, int, void> PixelStorei;
    /// <summary>
    /// Viewport and Scissor count y from the bottom. Gpu.Limit turns areas over for this: in a
    /// picture 100 high, an area from y 10 to 30 gets a scissor y of 70.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, void> Viewport, Scissor, BlendFuncSeparate;
    public static delegate* unmanaged<float, float, float, float, void> ClearColor;
    public static delegate* unmanaged<int, int, int, void> TexParameteri;
    public static delegate* unmanaged<int, int, float, void> TexParameterf;
    /// <summary>
    /// The first argument is the target, the second the object's id. Id 0 undoes a buffer or
    /// texture binding, and for a frame buffer means the context's default one.
    /// </summary>
    public static delegate* unmanaged<int, uint, void> BindTexture, BindBuffer, BindFramebuffer;
    /// <summary>
    /// All take a count and a pointer to that many ids, so a single id is passed as 1 and its
    /// address. They need the context current on the calling thread, hence the queue in
    /// Gpu.FreeLater for textures let go of elsewhere.
    /// </summary>
    public static delegate* unmanaged<int, uint*, void> GenTextures, DeleteTextures, GenBuffers, DeleteBuffers, GenVertexArrays, DeleteVertexArrays,
        GenFramebuffers, DeleteFramebuffers, GenSamplers, DeleteSamplers;
    /// <summary>
    /// Makes the storage of one level: target, level, internal format, width, height, border,
    /// layout, type, data. Null data reserves the room and leaves its contents undefined.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> TexImage2D;
    /// <summary>
    /// Here the third and fourth arguments are x and y, not format and width. It writes only into
    /// storage that exists, so TexImage2D must have run for that level.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> TexSubImage2D;
    /// <summary>
    /// Writes through the pointer without knowing the buffer's size. With Rgba, UnsignedByte and a
    /// pack alignment of 1, an area of 4 by 4 fills 64 bytes.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, int, int, void*, void> ReadPixels;
    public static delegate* unmanaged<uint, void> BindVertexArray, EnableVertexAttribArray, CompileShader, LinkProgram, UseProgram, DeleteShader, DeleteProgram;
    /// <summary>
    /// The length is in bytes. The driver has copied the data when the call returns, so the caller
    /// may unpin its array straight away.
    /// </summary>
    public static delegate* unmanaged<int, nint, void*, int, void> BufferData;
    /// <summary>
    /// The last argument is a byte offset into the buffer bound to ArrayBuffer at the time of the
    /// call, so that buffer must be bound first. The byte before the stride is a C boolean, 1 or 0.
    /// </summary>
    public static delegate* unmanaged<uint, int, int, byte, int, nint, void> VertexAttribPointer;
    public static delegate* unmanaged<int, uint> CreateShader;
    public static delegate* unmanaged<uint> CreateProgram;
    public static delegate* unmanaged<uint, int, byte**, int*, void> ShaderSource;
    public static delegate* unmanaged<uint, int, int*, void> GetShaderiv, GetProgramiv;
    public static delegate* unmanaged<uint, int, int*, byte*, void> GetShaderInfoLog, GetProgramInfoLog;
    /// <summary>
    /// Takes effect only when the program is next linked, so it must come before LinkProgram.
    /// </summary>
    public static delegate* unmanaged<uint, uint, byte*, void> BindAttribLocation;
    public static delegate* unmanaged<uint, uint, void> AttachShader, DetachShader;

    /// <summary>Null where the driver has none.</summary>
    public static delegate* unmanaged<void> ReleaseShaderCompiler;
    public static delegate* unmanaged<uint, uint, int, int*, int*, int*, byte*, void> GetActiveUniform;
    /// <summary>
    /// Gives -1 for a name that isn't an active uniform; the Uniform calls silently ignore that
    /// location.
    /// </summary>
    public static delegate* unmanaged<uint, byte*, int> GetUniformLocation;
    public static delegate* unmanaged<uint, int, float*, void> GetUniformfv;
    public static delegate* unmanaged<int, int, void> Uniform1i;
    /// <summary>
    /// The second argument counts vectors, not floats: 3 passed to Uniform4fv reads 12 floats. Like
    /// the other Uniform calls, these write to the program in use.
    /// </summary>
    public static delegate* unmanaged<int, int, float*, void> Uniform1fv, Uniform2fv, Uniform3fv, Uniform4fv;
    public static delegate* unmanaged<int, int, byte, float*, void> UniformMatrix4fv;
    /// <summary>
    /// The last argument is a byte offset into the bound index buffer, not an index: starting at
    /// index 6 of uint indices means 24.
    /// </summary>
    public static delegate* unmanaged<int, int, int, nint, void> DrawElements;
    public static delegate* unmanaged<int, int, int, uint, int, void> FramebufferTexture2D;
    public static delegate* unmanaged<int, int> CheckFramebufferStatus;
    public static delegate* unmanaged<uint, int, int, void> SamplerParameteri;
    /// <summary>
    /// The first argument is the bare unit number, without Texture0 added. A bound sampler
    /// overrides the texture's own filter and wrap settings; sampler 0 lets them count again.
    /// </summary>
    public static delegate* unmanaged<uint, uint, void> BindSampler;
    /// <summary>
    /// Takes two opposite corners of the source, then two of the destination, not sizes, followed
    /// by the buffer mask and the filter.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void> BlitFramebuffer;
    public static delegate* unmanaged<void> Flush;
    public static delegate* unmanaged<int, int, nint> FenceSync;
    /// <summary>
    /// The timeout is in nanoseconds. A fence that was never flushed might never be reached, so
    /// Gpu.Paint flushes after making each one and waits for it only in a later round.
    /// </summary>
    public static delegate* unmanaged<nint, int, ulong, int> ClientWaitSync;
    public static delegate* unmanaged<nint, void> DeleteSync;

    /// <summary>Finds all entry points in the context that is current now.</summary>
    public static void Load(Func<string, nint> find)
    {
        // The compiler checks each cast against its field, but nothing checks either against the
        // driver's real signature, nor the name in quotes against the field. A slip there corrupts
        // the call at run time, so change field, cast and name together.
        GetString = (delegate* unmanaged<int, byte*>)Need("GetString");
        GetIntegerv = (delegate* unmanaged<int, int*, void>)Need("GetIntegerv");
        Enable = (delegate* unmanaged<int, void>)Need("Enable");
        Disable = (delegate* unmanaged<int, void>)Need("Disable");
        ActiveTexture = (delegate* unmanaged<int, void>)Need("ActiveTexture");
        Clear = (delegate* unmanaged<int, void>)Need("Clear");
        BlendFuncSeparate = (delegate* unmanaged<int, int, int, int, void>)Need("BlendFuncSeparate");
        PixelStorei = (delegate* unmanaged<int, int, void>)Need("PixelStorei");
        Viewport = (delegate* unmanaged<int, int, int, int, void>)Need("Viewport");
        Scissor = (delegate* unmanaged<int, int, int, int, void>)Need("Scissor");
        ClearColor = (delegate* unmanaged<float, float, float, float, void>)Need("ClearColor");
        TexParameteri = (delegate* unmanaged<int, int, int, void>)Need("TexParameteri");
        TexParameterf = (delegate* unmanaged<int, int, float, void>)Need("TexParameterf");
        BindTexture = (delegate* unmanaged<int, uint, void>)Need("BindTexture");
        BindBuffer = (delegate* unmanaged<int, uint, void>)Need("BindBuffer");
        BindFramebuffer = (delegate* unmanaged<int, uint, void>)Need("BindFramebuffer");
        GenTextures = (delegate* unmanaged<int, uint*, void>)Need("GenTextures");
        DeleteTextures = (delegate* unmanaged<int, uint*, void>)Need("DeleteTextures");
        GenBuffers = (delegate* unmanaged<int, uint*, void>)Need("GenBuffers");
        DeleteBuffers = (delegate* unmanaged<int, uint*, void>)Need("DeleteBuffers");
        GenVertexArrays = (delegate* unmanaged<int, uint*, void>)Need("GenVertexArrays");
        DeleteVertexArrays = (delegate* unmanaged<int, uint*, void>)Need("DeleteVertexArrays");
        GenFramebuffers = (delegate* unmanaged<int, uint*, void>)Need("GenFramebuffers");
        DeleteFramebuffers = (delegate* unmanaged<int, uint*, void>)Need("DeleteFramebuffers");
        TexImage2D = (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)Need("TexImage2D");
        TexSubImage2D = (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)Need("TexSubImage2D");
        ReadPixels = (delegate* unmanaged<int, int, int, int, int, int, void*, void>)Need("ReadPixels");
        BindVertexArray = (delegate* unmanaged<uint, void>)Need("BindVertexArray");
        EnableVertexAttribArray = (delegate* unmanaged<uint, void>)Need("EnableVertexAttribArray");
        BufferData = (delegate* unmanaged<int, nint, void*, int, void>)Need("BufferData");
        VertexAttribPointer = (delegate* unmanaged<uint, int, int, byte, int, nint, void>)Need("VertexAttribPointer");
        CreateShader = (delegate* unmanaged<int, uint>)Need("CreateShader");
        ShaderSource = (delegate* unmanaged<uint, int, byte**, int*, void>)Need("ShaderSource");
        CompileShader = (delegate* unmanaged<uint, void>)Need("CompileShader");
        GetShaderiv = (delegate* unmanaged<uint, int, int*, void>)Need("GetShaderiv");
        GetShaderInfoLog = (delegate* unmanaged<uint, int, int*, byte*, void>)Need("GetShaderInfoLog");
        DeleteShader = (delegate* unmanaged<uint, void>)Need("DeleteShader");
        CreateProgram = (delegate* unmanaged<uint>)Need("CreateProgram");
        DetachShader = (delegate* unmanaged<uint, uint, void>)Need("DetachShader");
        // Asked for directly instead of through Need, because OpenGL 3.3 doesn't promise it. A
        // result of 0 leaves the field null, and Gpu.BeginFrame tests for that before calling.
        ReleaseShaderCompiler = (delegate* unmanaged<void>)find("glReleaseShaderCompiler");
        AttachShader = (delegate* unmanaged<uint, uint, void>)Need("AttachShader");
        BindAttribLocation = (delegate* unmanaged<uint, uint, byte*, void>)Need("BindAttribLocation");
        LinkProgram = (delegate* unmanaged<uint, void>)Need("LinkProgram");
        GetProgramiv = (delegate* unmanaged<uint, int, int*, void>)Need("GetProgramiv");
        GetProgramInfoLog = (delegate* unmanaged<uint, int, int*, byte*, void>)Need("GetProgramInfoLog");
        DeleteProgram = (delegate* unmanaged<uint, void>)Need("DeleteProgram");
        UseProgram = (delegate* unmanaged<uint, void>)Need("UseProgram");
        GetActiveUniform = (delegate* unmanaged<uint, uint, int, int*, int*, int*, byte*, void>)Need("GetActiveUniform");
        GetUniformLocation = (delegate* unmanaged<uint, byte*, int>)Need("GetUniformLocation");
        GetUniformfv = (delegate* unmanaged<uint, int, float*, void>)Need("GetUniformfv");
        Uniform1i = (delegate* unmanaged<int, int, void>)Need("Uniform1i");
        Uniform1fv = (delegate* unmanaged<int, int, float*, void>)Need("Uniform1fv");
        Uniform2fv = (delegate* unmanaged<int, int, float*, void>)Need("Uniform2fv");
        Uniform3fv = (delegate* unmanaged<int, int, float*, void>)Need("Uniform3fv");
        Uniform4fv = (delegate* unmanaged<int, int, float*, void>)Need("Uniform4fv");
        UniformMatrix4fv = (delegate* unmanaged<int, int, byte, float*, void>)Need("UniformMatrix4fv");
        DrawElements = (delegate* unmanaged<int, int, int, nint, void>)Need("DrawElements");
        FramebufferTexture2D = (delegate* unmanaged<int, int, int, uint, int, void>)Need("FramebufferTexture2D");
        CheckFramebufferStatus = (delegate* unmanaged<int, int>)Need("CheckFramebufferStatus");
        GenSamplers = (delegate* unmanaged<int, uint*, void>)Need("GenSamplers");
        DeleteSamplers = (delegate* unmanaged<int, uint*, void>)Need("DeleteSamplers");
        SamplerParameteri = (delegate* unmanaged<uint, int, int, void>)Need("SamplerParameteri");
        BindSampler = (delegate* unmanaged<uint, uint, void>)Need("BindSampler");
        Flush = (delegate* unmanaged<void>)Need("Flush");
        FenceSync = (delegate* unmanaged<int, int, nint>)Need("FenceSync");
        ClientWaitSync = (delegate* unmanaged<nint, int, ulong, int>)Need("ClientWaitSync");
        DeleteSync = (delegate* unmanaged<nint, void>)Need("DeleteSync");
        BlitFramebuffer = (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)Need("BlitFramebuffer");

        // The pattern names the result and tests it in one go, so found is used only when it isn't
        // 0. The first missing function stops Load, leaving the fields after it unset.
        nint Need(string name) => find("gl" + name) is var found and not 0 ? found
            : throw new HostException($"The graphics driver lacks gl{name}. A newer driver will help.");
    }

    /// <summary>
    /// Copies the driver's zero-terminated text into a string. A query that the driver answers with
    /// null gives an empty string, so Gpu can search the renderer's name without a null check.
    /// </summary>
    public static string Text(int name) => Marshal.PtrToStringUTF8((nint)GetString(name)) ?? "";
}
