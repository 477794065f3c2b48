/*
 * Compiles and links OpenGL programs and feeds them their uniforms. Build goes through TryBuild
 * and Compile and falls back to the default shader when the driver refuses one. The constructor
 * then sorts the active uniforms into built-in ones, textures and material values. Apply compares
 * a batch with what the program was last given: view values go out once a pass, the clip when it
 * differs, material values when the signature differs, while textures are bound on every call.
 * NewPass raises a counter shared by all programs, which makes their view values out of date.
 */
using System.Numerics;
using System.Text;

namespace Marrowby.Engine;

/// <summary>A compiled shader. It remembers what was set last, so that only changes reach the driver.</summary>
internal sealed unsafe class ShaderProgram
{
    /// <summary>
    /// Unit is filled in only for samplers, Default only for other values. A matrix has sixteen
    /// floats, so Default has room for anything from a single float to a 4 by 4 matrix.
    /// </summary>
    private struct Uniform
    {
        public string Name;
        public int Location, Type, Unit;
        public Matrix4x4 Default;
    }

    /// <summary>
    /// Each program compares this with its own seenPass, so raising it once reaches them all
    /// without a list of programs.
    /// </summary>
    private static int pass;

    public readonly uint Id;
    private readonly Uniform[] uniforms, textures;
    /// <summary>
    /// A location of -1 means that the shader doesn't use the uniform; OpenGL ignores what is
    /// written to it.
    /// </summary>
    private readonly int viewX = -1, viewY = -1, time = -1, pictureSize = -1, clipRange = -1, clipArgs = -1;
    private int seenPass = -1;
    private ulong seenValues;
    private bool hasValues;
    private ClipRegion clip;

    private ShaderProgram(uint id)
    {
        Id = id;
        // Uniform1i writes to the program in use, so this has to come before the loop.
        Gl.UseProgram(id);
        // Unit 0 belongs to _MainTex, so other samplers count from 1: two of them get units 1 and
        // 2.
        int count, unit = 1;
        Gl.GetProgramiv(id, Gl.ActiveUniforms, &count);
        List<Uniform> values = [], textures = [];
        var name = stackalloc byte[128];
        for (var i = 0; i < count; i++)
        {
            int length, size, type;
            Gl.GetActiveUniform(id, (uint)i, 128, &length, &size, &type, name);
            var uniform = new Uniform { Name = string.Intern(Encoding.ASCII.GetString(name, length)), Type = type, Location = Gl.GetUniformLocation(id, name) };
            // Names caught here stay out of both lists, so Apply never looks them up in a
            // material. _MainTex gets its unit once, and binding a picture to unit 0 is left to
            // the caller.
            switch (uniform.Name)
            {
                case "_ViewX": viewX = uniform.Location; continue;
                case "_ViewY": viewY = uniform.Location; continue;
                case "_PictureSize": pictureSize = uniform.Location; continue;
                case "_Time": time = uniform.Location; continue;
                case "_ClipRange": clipRange = uniform.Location; continue;
                case "_ClipArgs": clipArgs = uniform.Location; continue;
                case "_MainTex": Gl.Uniform1i(uniform.Location, 0); continue;
            }

            if (type == Gl.Sampler2D)
            {
                Gl.Uniform1i(uniform.Location, uniform.Unit = unit++);
                textures.Add(uniform);
                continue;
            }

            // Nothing has been set yet, so the driver answers with the value that the program
            // starts with. Set returns to it when a material lacks the name.
            Gl.GetUniformfv(id, uniform.Location, (float*)&uniform.Default);
            values.Add(uniform);
        }

        uniforms = [.. values];
        this.textures = [.. textures];
    }

    /// <summary>What belongs to a camera's picture must be set anew.</summary>
    public static void NewPass() => pass++;

    /// <summary>
    /// Compiles a shader. One that the driver refuses is named in the log and drawn as a plain sprite.
    /// </summary>
    public static ShaderProgram Build(Shader shader, bool clips)
    {
        var (vertex, fragment) = shader.Sources(clips);
        if (TryBuild(vertex, fragment, out var problem) is { } program)
        {
            return program;
        }

        if (shader == Shader.Default)
        {
            throw new HostException($"The graphics driver can't run the game's shaders ({problem}). A newer driver will help.");
        }

        Log.Warning($"Shader '{shader.Name}' can't be used: {problem}");
        shader.HasFailed = true;
        // This goes no deeper than one more call: if the default shader fails as well, the check
        // above throws.
        return Build(Shader.Default, clips);
    }

    private static ShaderProgram? TryBuild(string vertex, string fragment, out string problem)
    {
        // Compile returns 0 for a failure; any other number passes the pattern and is named first.
        if (Compile(Gl.VertexShader, vertex, out problem) is not (not 0 and var first))
        {
            return null;
        }

        if (Compile(Gl.FragmentShader, fragment, out problem) is not (not 0 and var second))
        {
            return null;
        }

        var id = Gl.CreateProgram();
        Gl.AttachShader(id, first);
        Gl.AttachShader(id, second);
        // The index in this list becomes the attribute's location, 0 to 2. Binding takes effect
        // only at the next link, so it comes before LinkProgram.
        ReadOnlySpan<string> inputs = ["vertexPosition", "vertexTexture", "vertexColor"];
        for (var i = 0; i < inputs.Length; i++)
        {
            fixed (byte* name = Zeroed(inputs[i]))
            {
                Gl.BindAttribLocation(id, (uint)i, name);
            }
        }

        Gl.LinkProgram(id);
        // Attached, they would live as long as the program.
        Gl.DetachShader(id, first);
        Gl.DetachShader(id, second);
        Gl.DeleteShader(first);
        Gl.DeleteShader(second);
        int linked;
        Gl.GetProgramiv(id, Gl.LinkStatus, &linked);
        if (linked != 0)
        {
            return new ShaderProgram(id);
        }

        var log = stackalloc byte[1024];
        int length;
        Gl.GetProgramInfoLog(id, 1024, &length, log);
        problem = Encoding.UTF8.GetString(log, length).Trim();
        Gl.DeleteProgram(id);
        return null;
    }

    private static uint Compile(int kind, string source, out string problem)
    {
        problem = "";
        var shader = Gl.CreateShader(kind);
        // ShaderSource gets no lengths below, so the driver reads up to the zero byte that Zeroed
        // appends.
        fixed (byte* text = Zeroed(source))
        {
            var start = text;
            Gl.ShaderSource(shader, 1, &start, null);
        }

        Gl.CompileShader(shader);
        int compiled;
        Gl.GetShaderiv(shader, Gl.CompileStatus, &compiled);
        if (compiled != 0)
        {
            return shader;
        }

        var log = stackalloc byte[1024];
        int length;
        Gl.GetShaderInfoLog(shader, 1024, &length, log);
        problem = Encoding.UTF8.GetString(log, length).Trim();
        Gl.DeleteShader(shader);
        return 0;
    }

    private static byte[] Zeroed(string text) => Encoding.UTF8.GetBytes(text + '\0');

    /// <summary>Sets the values of a pass and of a material. The program must be in use.</summary>
    public void Apply(Gpu gpu, in Pass pass, in Batch batch)
    {
        if (seenPass != ShaderProgram.pass)
        {
            seenPass = ShaderProgram.pass;
            // Each vector is one column of the view, so its dot product with (x, y, 1) gives one
            // coordinate of the result. With a scale of 1/6 and a shift of -1, the first is (1/6,
            // 0, -1) and takes x = 12 to 1.
            var x = new Vector3(pass.View.M11, pass.View.M21, pass.View.M31);
            var y = new Vector3(pass.View.M12, pass.View.M22, pass.View.M32);
            Gl.Uniform3fv(viewX, 1, (float*)&x);
            Gl.Uniform3fv(viewY, 1, (float*)&y);
            var size = new Vector2(pass.Width, pass.Height);
            if (pictureSize >= 0)
            {
                Gl.Uniform2fv(pictureSize, 1, (float*)&size);
            }

            if (this.time >= 0)
            {
                var time = Wind.Time;
                Gl.Uniform1fv(this.time, 1, &time);
            }

            // Forces the material's values out again for the first batch of a pass, even if its
            // signature is the one seen last.
            hasValues = false;
        }

        // A program keeps its uniforms while others are in use, so the clip is compared across
        // passes and not reset with them.
        if (batch.Clip != clip)
        {
            clip = batch.Clip;
            var (range, args) = (clip.Range, clip.Args);
            Gl.Uniform4fv(clipRange, 1, (float*)&range);
            Gl.Uniform4fv(clipArgs, 1, (float*)&args);
        }

        foreach (ref readonly var uniform in textures.AsSpan())
        {
            // Units are shared between programs, so they are bound even when the material is the
            // same. White steps in for a missing texture and for one that gives nothing on the
            // GPU.
            var texture = batch.Material.GetTexture(uniform.Name) ?? Texture.White;
            if ((texture.OnGpu(gpu) ?? Texture.White.OnGpu(gpu)) is { } bound)
            {
                gpu.BindTexture(uniform.Unit, bound);
            }
        }

        if (uniforms.Length == 0 || hasValues && seenValues == batch.Material.Signature)
        {
            return;
        }

        hasValues = true;
        seenValues = batch.Material.Signature;
        foreach (ref readonly var uniform in uniforms.AsSpan())
        {
            Set(uniform, batch.Material);
        }
    }

    private static void Set(in Uniform uniform, Material material)
    {
        if (!material.TryGet(uniform.Name, out var value))
        {
            value = uniform.Default;
        }

        // The type decides how many floats are read from the start of the value: one for Float,
        // three for FloatVec3, sixteen for FloatMat4.
        switch (uniform.Type)
        {
            case Gl.Float: Gl.Uniform1fv(uniform.Location, 1, (float*)&value); break;
            case Gl.FloatVec2: Gl.Uniform2fv(uniform.Location, 1, (float*)&value); break;
            case Gl.FloatVec3: Gl.Uniform3fv(uniform.Location, 1, (float*)&value); break;
            case Gl.FloatVec4: Gl.Uniform4fv(uniform.Location, 1, (float*)&value); break;
            case Gl.FloatMat4: Gl.UniformMatrix4fv(uniform.Location, 1, 0, (float*)&value); break;
        }
    }
}
