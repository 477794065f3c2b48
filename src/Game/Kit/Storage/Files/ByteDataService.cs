using System.Text;
using Marrowby.Engine;

namespace PennyrootIO;

/// <summary>Whole files. What is written replaces the old file at once: a kill or a full disk leaves the old one.</summary>
public static class ByteDataService
{
    public static byte[] ReadFile(string path) => File.ReadAllBytes(path);

    public static string[] ReadFileAsLines(string path) => File.ReadAllLines(path);

    public static void WriteFile(string path, byte[] data) => AtomicFile.Write(path, data);

    /// <summary>The text becomes the file's only line.</summary>
    public static void WriteFile(string path, string data) => AtomicFile.Write(path, Encoding.UTF8.GetBytes(data + "\n"));
}
