/*
 * Compiles and links a pair of shaders on the given OpenGL context, then passes values to them by
 * uniform name. The constructor throws if either shader fails to compile or the program fails to
 * link, so an instance that exists can be used. Call Use before Set: the setters write to
 * whichever program is current, while Place looks the name up in this one.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Ginkgo;

/// <summary>A vertex and a fragment shader, linked, whose values are set by name.</summary>
public sealed class ShaderProgram : IAsset, IDisposable
{
    readonly GL gl;
    readonly uint program;
    /// <summary>
    /// Filled by Place on first use of a name. Names that OpenGL doesn't find are kept too, as -1,
    /// which the uniform calls silently ignore.
    /// </summary>
    readonly Dictionary<string, int> places = [];

    internal ShaderProgram(GL gl, string name, string vertex, string fragment)
    {
        Name = name;
        this.gl = gl;
        program = gl.CreateProgram();
        var parts = new[] { Compile(ShaderType.VertexShader, vertex), Compile(ShaderType.FragmentShader, fragment) };
        foreach (var part in parts)
            gl.AttachShader(program, part);
        gl.LinkProgram(program);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"Shader doesn't link: {gl.GetProgramInfoLog(program)}");
        // The linked program no longer needs them; OpenGL frees attached shaders once the program
        // itself is deleted.
        foreach (var part in parts)
            gl.DeleteShader(part);
    }

    public string Name { get; }

    uint Compile(ShaderType type, string source)
    {
        var shader = gl.CreateShader(type);
        gl.ShaderSource(shader, source);
        gl.CompileShader(shader);
        return gl.GetShader(shader, ShaderParameterName.CompileStatus) != 0
            ? shader
            : throw new InvalidOperationException($"{type} doesn't compile: {gl.GetShaderInfoLog(shader)}");
    }

    internal void Use() => gl.UseProgram(program);

    /// <summary>Sets a value of the program in use; a name that the shader doesn't use is ignored.</summary>
    public unsafe void Set(string uniform, in Matrix4x4 matrix)
    {
        // Sent untransposed: the rows of Matrix4x4 arrive as GLSL columns, so the translation in
        // M41 to M43 lands in the fourth column, as matrix * vector expects.
        fixed (float* first = &matrix.M11)
            gl.UniformMatrix4(Place(uniform), 1, false, first);
    }

    public void Set(string uniform, Vector4 value) => gl.Uniform4(Place(uniform), value);
    public void Set(string uniform, Vector3 value) => gl.Uniform3(Place(uniform), value);
    public void Set(string uniform, Vector2 value) => gl.Uniform2(Place(uniform), value);
    public void Set(string uniform, float value) => gl.Uniform1(Place(uniform), value);
    public void Set(string uniform, int value) => gl.Uniform1(Place(uniform), value);

    int Place(string uniform)
    {
        if (!places.TryGetValue(uniform, out var place))
            places[uniform] = place = gl.GetUniformLocation(program, uniform);
        return place;
    }

    public void Dispose() => gl.DeleteProgram(program);
}
