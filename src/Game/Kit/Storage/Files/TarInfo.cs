namespace PennyrootIO;

/// <summary>A named piece of data in an archive.</summary>
public readonly record struct TarInfo(string nameTag, byte[] data);
