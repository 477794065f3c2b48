using System.Text;

namespace Marrowby.Engine;

/// <summary>
/// Writes to the terminal for as long as there is one. A program that was started beside the shell outlives the terminal, and a line of
/// its log must not be what ends its work then.
/// </summary>
public sealed class TerminalWriter(TextWriter terminal) : TextWriter
{
    public override Encoding Encoding => terminal.Encoding;

    public override void Write(char value) => Write([value], 0, 1);

    public override void Write(string? value) => Write((value ?? "").ToCharArray());

    public override void Write(char[] buffer, int index, int count)
    {
        try { terminal.Write(buffer, index, count); }
        catch (IOException) { }
    }
}
