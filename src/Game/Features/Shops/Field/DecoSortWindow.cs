/*
 * Lets the player filter decorations by kind and series and pick one sort order. Initialize takes
 * a SortInfo, fills a working copy from it and sets the controls to match; the toggles and the
 * series list then write only to that copy. OnDecision updates the SortInfo last given to
 * Initialize, hands the copy to onDecision and closes the window.
 */
using Marrowby.Engine;
using static Marrowby.ShopDecorator;

namespace Marrowby;

/// <summary>Which decorations a list shows, and in which order. Nothing changes for the caller until the player decides.</summary>
public class DecoSortWindow : WindowUI
{
    [Authored]
    private Toggle decoToggle = null!;

    [Authored]
    private Toggle trophyToggle = null!;

    [Authored]
    private Toggle floorToggle = null!;

    [Authored]
    private Toggle fenceToggle = null!;

    [Authored]
    private Toggle defaultToggle = null!;

    [Authored]
    private Toggle usedToggle = null!;

    [Authored]
    private Toggle getToggle = null!;

    [Authored]
    private Toggle getDescToggle = null!;

    [Authored]
    private Label seriesLabel = null!;

    [Authored]
    private Color seriesSelectedColor;

    [Authored]
    private Color seriesNotSelectColor;

    [Authored("Where the series unfold.")]
    private SceneObject sortDropDownListPos = null!;

    [Authored("Lies over the trophies where they can't be chosen.")]
    private SceneObject tropthObstruction = null!;

    private SortInfo originInfo = new();
    private SortInfo copyInfo = new();
    private DropDownList? droplist;
    /// <summary>
    /// Kept so that OnReset can run Initialize again under the same rule for trophies.
    /// </summary>
    private bool canTrophySelect;

    /// <summary>Gets a new setting of its own.</summary>
    public Action<SortInfo>? onDecision;

    public void Initialize(SortInfo info, bool canTrophySelect)
    {
        this.canTrophySelect = canTrophySelect;
        // Where trophies are barred the flag is cleared before the copy is taken, so neither the
        // toggle nor the copy starts with it on.
        info.isTrophy &= canTrophySelect;
        tropthObstruction.SetActive(!canTrophySelect);
        (originInfo, copyInfo) = (info, new SortInfo());
        // The copy has to be in place by now, because ShowSeries and SortToggleAllChenge below
        // write to copyInfo as well as to the controls.
        copyInfo.Update(info);
        decoToggle.Set(info.isDeco, notify: false);
        trophyToggle.Set(info.isTrophy, notify: false);
        floorToggle.Set(info.isFloor, notify: false);
        fenceToggle.Set(info.isFence, notify: false);
        ShowSeries(info.seriesId);
        SortToggleAllChenge(info.type);
    }

    public void OnDecoToggle() => copyInfo.isDeco = decoToggle.Value;

    public void OnTrophyToggle() => copyInfo.isTrophy = trophyToggle.Value;

    public void OnFloorToggle() => copyInfo.isFloor = floorToggle.Value;

    public void OnFenceToggle() => copyInfo.isFence = fenceToggle.Value;

    public void OnDefaultToggle() => SortToggleAllChenge(SortType.Default);

    public void OnUsedtToggle() => SortToggleAllChenge(SortType.Use);

    public void OnGetToggle() => SortToggleAllChenge(SortType.Get);

    public void OnGetDescToggle() => SortToggleAllChenge(SortType.GetDesc);

    public void OnSeriesButton()
    {
        droplist = UIManager.Instance.GenerateUI<DropDownList>("ShopSortDropDownList");
        droplist.Initialize(sortDropDownListPos.Position);
        // With no series of id -1, ShowSeries finds no name for this entry and falls back to the
        // "all series" text and the unselected colour.
        droplist.AddItem(-1, Localization.Get("DecoSortWindow.AllSeries"));
        GetHavingMstSeriesList().ForEach(series => droplist.AddItem(series.Id, series.Name));
        droplist.onSelectValue = ShowSeries;
        droplist.Open(false);
        droplist.ResetPosition();
        Own(droplist);
    }

    public void OnDecision()
    {
        // After OnReset, originInfo is the blank SortInfo made there, so the choice then reaches
        // the opener through onDecision alone.
        originInfo.Update(copyInfo);
        onDecision?.Invoke(copyInfo);
        Close();
    }

    public void OnReset() => Initialize(new SortInfo(), canTrophySelect);

    public override void Close(bool animation)
    {
        // Still null when the player never opened the series list.
        droplist?.Dispose();
        base.Close(animation);
    }

    private void ShowSeries(int seriesId)
    {
        copyInfo.seriesId = seriesId;
        var name = Game.Mst.Series.Find(series => series.Id == seriesId)?.Name;
        seriesLabel.Text = name ?? Localization.Get("DecoSortWindow.AllSeries");
        seriesLabel.Color = name is null ? seriesNotSelectColor : seriesSelectedColor;
    }

    /// <summary>Exactly one is on, even when the player has pressed that one again.</summary>
    private void SortToggleAllChenge(SortType type)
    {
        copyInfo.type = type;
        // Set silently, or a toggle's handler would call back into this method. SortType.Use, for
        // example, leaves only usedToggle on.
        defaultToggle.Set(type == SortType.Default, notify: false);
        usedToggle.Set(type == SortType.Use, notify: false);
        getToggle.Set(type == SortType.Get, notify: false);
        getDescToggle.Set(type == SortType.GetDesc, notify: false);
    }
}
