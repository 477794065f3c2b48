using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// Makes up a party of explorers. An explorer with a tool may find something rare, and uses the tool up.
/// </summary>
public class ExplorerSelectWindow : AvatarSelectWindow
{
    private const int mostExplorers = TownRules.MostExplorers;

    [Authored("The tool that they take along.")]
    private Picture useItemIcon = null!;

    [Authored("How many tools are taken, of how many.")]
    private Label useItemNumLebel = null!;

    private List<FacilityModel.Explorer> explorerModels = [];
    private MstItem tool = null!;
    private int toolItemAmount;
    private int useItemNum;

    /// <summary>Gets the party in the order in which it was chosen. The window stays open.</summary>
    public Action<List<FacilityModel.Explorer>>? onQuestDecide { get; set; }

    public void Initialize(string title, List<FacilityModel.Explorer> explorers, MstFacility mstFacility)
    {
        explorerModels = explorers;
        explorers.ForEach(static explorer => explorer.useTool = false);
        tool = MstItem.FindById(FacilityModel.Explorer.ToolItemId(mstFacility.Id))!;
        toolItemAmount = Game.User.Items.AmountOfItem(tool.Id);
        new SpriteLoader(useItemIcon, SpriteLoader.LoadingType.None).Load(tool.ImagePath);
        UpdateUseItemNumLevel();
        ReceiveSettings(title, DisplayNumType.Vitality, explorers.ConvertAll(static explorer => explorer.Avatar!), mstFacility, mostExplorers);
        SetMaxAvatar(mostExplorers);
    }

    /// <summary>Takes the tool from an explorer who isn't chosen any more.</summary>
    public override void OnTapAvatar(AvatarSelectItem item)
    {
        base.OnTapAvatar(item);
        item.Object.GetComponent<ExplorerSelectItem>()!.OnSelectQuestAvatar(item.IsSelect);
    }

    public override void OnDecideButton()
    {
        if (selectAvatars.Count > 0)
        {
            onQuestDecide?.Invoke(selectAvatars.ConvertAll(ExplorerOf));
        }
    }

    public void OnUseItemCheckBox(bool isChecked)
    {
        useItemNum += isChecked ? 1 : -1;
        UpdateUseItemNumLevel();
    }

    /// <summary>Red when there aren't enough tools; then they cost crystals.</summary>
    public void UpdateUseItemNumLevel() => useItemNumLebel.Text =
        string.Format(Localization.Get("ExplorerSelectWindow.UseItemAmount"), useItemNum > toolItemAmount ? "[C14444]" : "", useItemNum, toolItemAmount);

    protected override void InitItem(AvatarSelectItem item, int avatarIndex)
    {
        base.InitItem(item, avatarIndex);
        var choice = item.Object.GetComponent<ExplorerSelectItem>()!;
        choice.Initialize(ExplorerOf(item.Avatar), tool);
        choice.onCheckBox = OnUseItemCheckBox;
    }

    private FacilityModel.Explorer ExplorerOf(AvatarModel avatar) => explorerModels.Find(explorer => explorer.Avatar == avatar)!;
}
