namespace Marrowby.Server;

/// <summary>The panel missions of the content, in the shape in which the operation data carries them.</summary>
public sealed class PanelMissionPlan
{
    public int Id { get; set; }

    public GameTime StartAt { get; set; }

    public GameTime EndAt { get; set; }

    /// <summary>Offered up to this rank level.</summary>
    public int LimitRank { get; set; }

    public List<PanelBoard> PanelMissionBoards { get; set; } = [];
}

public sealed class PanelBoard
{
    public int Id { get; set; }

    public int OprPanelMissionId { get; set; }

    public int MstCostumePatternId { get; set; }

    public List<PanelDetail> PanelMissionDetails { get; set; } = [];
}

public sealed class PanelDetail
{
    public int Id { get; set; }

    public string Title { get; set; } = "";

    public int Money { get; set; }

    public int Crystal { get; set; }

    public int MaxCount { get; set; }

    public string Category { get; set; } = "";

    public string ButtonLabel { get; set; } = "";
}
