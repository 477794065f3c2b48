namespace Model;

/// <summary>A family of decorations that go together.</summary>
public sealed class MstSeries(Data.MstSeries data)
{
    public int Id => data.id;

    public string Name => data.name;
}
