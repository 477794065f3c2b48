using System.Security.Cryptography;
using Model;
using Newtonsoft.Json;
using PennyrootIO;

namespace Marrowby;

/// <summary>Keeps the places of the layout that is being edited, so that no interruption loses them. One file for each player.</summary>
public class LayoutLocalDataController
{
    public static string DirectoryPath => DataPath.InternalFilesPath + "/layout";

    public bool ExistLocalData => File.Exists(DirectoryPath + FileName);

    private static string FileName => $"/LocalData_{Game.User.UserCode}";

    /// <summary>Writes at once. Throws when the disk refuses; the former backup stays then.</summary>
    public void Save(LayoutModel layout) => JsonSaveService.WriteFile(DirectoryPath, FileName, new LocalSaveData(layout.LayoutNumber, layout.CopiedPositions));

    /// <summary>A layout that knows only its number and places; null when there is no backup that can be read.</summary>
    public LayoutModel? Load()
    {
        try
        {
            return JsonSaveService.ReadFile<LocalSaveData>(DirectoryPath, FileName) is { positions: not null } saved
                ? new LayoutModel(new Data.Layout { layoutNumber = saved.layoutNumber, positions = saved.positions }, dummy: true)
                : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException or CryptographicException or JsonException)
        {
            return null;
        }
    }

    /// <summary>At once, like the writing: a deletion that waited its turn could take a newer backup with it.</summary>
    public void Remove()
    {
        if (ExistLocalData)
        {
            File.Delete(DirectoryPath + FileName);
        }
    }

    /// <summary>The backup can't be used.</summary>
    public class BrokenException : Exception;

    public class LocalSaveData(int layoutNumber, List<LayoutPosition>? positions)
    {
        public int layoutNumber = layoutNumber;
        public List<LayoutPosition>? positions = positions;
    }
}
