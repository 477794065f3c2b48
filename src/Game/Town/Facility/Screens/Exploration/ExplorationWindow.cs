using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// What can be found at a place, and who goes there. Before they set out it asks for their tools; while they are away it tells how long
/// that still takes.
/// </summary>
public class ExplorationWindow : ConfirmWindow
{
    [Authored("Holds what can be found.")]
    private Grid obtainItemGrid = null!;

    [Authored("Holds the explorers.")]
    private Container workAvatarGrid = null!;

    [Authored("Something that can be found.")]
    private Prefab itemContentPrefab = null!;

    [Authored("One of the explorers.")]
    private Prefab avatarContentPrefab = null!;

    [Authored("Sends them, or doesn't. Out of sight while they are away.")]
    private SceneObject confirmButtons = null!;

    [Authored("Where the time stands.")]
    private SceneObject remainingTimePosition = null!;

    private FacilityModel facility = null!;
    private ItemModel toolItemModel = null!;
    private int requiredToolAmount;
    private List<FacilityModel.Explorer> party = [];

    /// <summary>They go; the tools are taken already.</summary>
    public Action? onQuestOk { get; set; }

    /// <summary>They go with tools that cost crystals: how many, and what takes them when the server agrees.</summary>
    public Action<int, Action<int, Vector3>>? onShortageDialogOk { get; set; }

    /// <summary>One of them has grown too old while the player thought about it. They stay, and so do the tools.</summary>
    public Action? onTooOld { get; set; }

    /// <summary>Calls the explorers home at once, for crystals.</summary>
    public Action<int, Action<int, Vector3>>? onShortenButtonOk { get; set; }

    /// <param name="counter">None before they set out.</param>
    public void Initialize(List<FacilityModel.Explorer> explorers, FacilityModel facility, RemainingCounter? counter)
    {
        (this.facility, party) = (facility, explorers);
        requiredToolAmount = explorers.FindAll(static explorer => explorer.useTool).Count;
        toolItemModel = Game.User.Items.FindByMstID(FacilityModel.Explorer.ToolItemId(facility.mstFacilityId));
        InitializeObtainView();
        InitializeAvatarsView(explorers);
        confirmButtons.SetActive(counter is null);
        remainingTimePosition.SetActive(counter is not null);
        if (counter is null)
        {
            onOK = _ => OnQuestOk();
            descriptionLabel!.Text = string.Format(Localization.Get("ExplorationWindow.ReturnAt"), explorers[0].GoingDuration / 60);
            return;
        }

        descriptionLabel!.Text = Localization.Get(ExplorationKind.Of(facility.MstFacility.Category).Title);
        ShowTime(counter);
    }

    /// <summary>Takes the tools, or asks for crystals when there are too few.</summary>
    public void OnQuestOk()
    {
        if (IsAnyTooOld())
        {
            onTooOld?.Invoke();
            return;
        }

        if (toolItemModel.IsEnough(requiredToolAmount))
        {
            SoundManager.Instance.PlaySound(ExplorationKind.Of(facility.MstFacility.Category).StartSound);
            Game.User.Items.UseItem(toolItemModel.mstItemId, requiredToolAmount);
            onQuestOk?.Invoke();
            return;
        }

        SoundManager.Instance.PlaySound("se_common_decide");
        var dialog = ShortageItemDialog.Generate(
            string.Format(Localization.Get("ExplorationWindow.ShortageItemDialog.Message"), toolItemModel.Mst!.Name),
            Localization.Get("ExplorationWindow.ShortageItemDialog.OK"),
            Localization.Get("ExplorationWindow.ShortageItemDialog.Cancel"),
            new Dictionary<ItemModel, int> { [toolItemModel] = requiredToolAmount });
        dialog.onUseCrystal = apply =>
        {
            if (IsAnyTooOld())
            {
                dialog.Close();
                onTooOld?.Invoke();
                return;
            }

            toolItemModel.DecreaseAmount(toolItemModel.amount);
            onShortageDialogOk?.Invoke(dialog.NeedCrystalAmount, apply);
        };
    }

    public void OnChopTime(int needCrystal, Action<int, Vector3> applyMethod)
    {
        onShortenButtonOk?.Invoke(needCrystal, applyMethod);
        Close();
    }

    private bool IsAnyTooOld() => party.Exists(static explorer => !explorer.Avatar!.Workable);

    /// <summary>What the town is still too small for stays a secret; what the family is too clumsy for is shown in grey.</summary>
    private void InitializeObtainView()
    {
        var skills = new FamilySkillCalculator(AvatarManager.Instance.Collection);
        var level = IngameController.Instance!.User.Level;
        foreach (var recipe in MstItemRecipe.FindAllRecipeByFacilityID(facility.mstFacilityId))
        {
            if (recipe.RequiredLevel <= level)
            {
                itemContentPrefab.InstantiateTo<ExplorationContent>(obtainItemGrid.Object)
                    .Initialize(recipe, skills[recipe.SkillType] >= recipe.RequiredSkillLevel);
            }
        }

        obtainItemGrid.Reposition();
    }

    private void InitializeAvatarsView(List<FacilityModel.Explorer> explorers)
    {
        // All face left, with their tools before them.
        var inFront = explorers.Count;
        foreach (var explorer in explorers)
        {
            var content = avatarContentPrefab.InstantiateTo<ExplorerContent>(workAvatarGrid.Object);
            content.Initialize(explorer, facility.MstFacility);
            content.FigureDepth = inFront--;
        }

        workAvatarGrid.Reposition();
    }

    private void ShowTime(RemainingCounter counter)
    {
        var time = UIManager.Instance.GenerateUI<RemainingTime>("QuestRemainingTime");
        Util.Reparent(remainingTimePosition, time.Object);
        time.Initialize(counter);
        time.OnCrystalUsed = OnChopTime;
        time.Open(false);
        OnAppeared += () => time.BaseDepth = BaseDepth + 1;
    }
}
