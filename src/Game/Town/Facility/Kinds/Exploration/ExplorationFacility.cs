using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// The mountain, the sea and the mine. A party of up to five goes in for an hour; what each of them has found waits outside until the
/// player fetches it.
/// </summary>
public partial class ExplorationFacility : FacilityBase
{
    private readonly List<ExplorationSlot> explorationSlots = [];

    [Authored("Where what they were looking for lies.")]
    private List<SceneObject> productPosList = [];

    [Authored("Where what they found besides lies.")]
    private List<SceneObject> dropPosList = [];

    [Authored("Heard when something is fetched."), Names(NamesAttribute.Sound)]
    private string collectionSE = "se_common_item_get";

    private ExplorerSelectWindow? selectWindow;
    private ExplorationWindow? questWindow;

    /// <summary>The party that is being made up.</summary>
    private List<FacilityModel.Explorer>? tempExplorers = [];

    /// <summary>The server is being told that they are back; nothing can be fetched before it knows.</summary>
    public bool NetworkLock { get; private set; }

    public bool IsExploring => counter is not null;

    public bool IsCompleted => counter?.IsCompleted() == true;

    /// <summary>Always false, so that explorers never get tired of the place.</summary>
    public override bool HasStyleOfMannerism() => false;

    /// <summary>Explorers vanish into it.</summary>
    public override bool HasDoor => true;

    public override ComStatus GetArrivalCommand(AvatarControl control) => ComStatus.EnterFacility;

    /// <summary>The way to a boat leads beyond the tiles. An avatar counts as inside from the entrance on.</summary>
    public override bool IsInside(AvatarControl control, Vector2 nextPoint)
    {
        var center = FarmRoot.Territory.Tiles.TileCenter(GetEntranceTile(control));
        var entrance = new Vector2(center.X, center.Y);
        return base.IsInside(control, nextPoint) || Vector2.Dot(control.Position - entrance, nextPoint - entrance) >= 0;
    }

    /// <summary>Explorers who were away before the town was loaded can't be seen: they are inside, or at sea.</summary>
    public override RestoreAvatarParameter GetRestoreAvatarParameter(AvatarControl control)
    {
        var place = base.GetRestoreAvatarParameter(control).Position;
        return IsMoving() ? new(place, control.Alpha) : RestoreAvatarParameter.Inside(place);
    }

    public override void OnTap(bool isHome)
    {
        if (isHome && IsExploring)
        {
            OpenQuestWindow(Model.explorers);
        }
        else if (isHome && Model.explorers.Exists(static explorer => explorer.IsExistObtainItem || explorer.IsExistDropItem))
        {
            CollectFirst();
            return;
        }
        else if (isHome)
        {
            OpenAvatarMenu();
        }

        base.OnTap(isHome);
    }

    public SceneObject? GetEmptyProductionPoint() => productPosList.Find(static point => point.ChildCount == 0);

    public SceneObject? GetEmptyDropPoint() => dropPosList.Find(static point => point.ChildCount == 0);

    public override void RestoreSlots()
    {
        if (Model.explorers.Count > 0)
        {
            BuildSlots();
        }
    }

    /// <summary>
    /// Brings back those who are away. A butler takes the place of those who have left the family. Those who came back while the
    /// town was loading count as away at home, because the server has yet to hear of it.
    /// </summary>
    public override void RestoreWorking()
    {
        if (Model.explorers.Count == 0 || (SceneContext.IsHome ? Model.explorers[0].released : Model.explorers[0].IsReturn))
        {
            return;
        }

        foreach (var explorer in Model.explorers)
        {
            explorer.Avatar ??= GetHandoffButler();
            LinkAvatar(explorer.Avatar, restore: true, ExplorationKind.Of(Category).Animation);
        }

        StartExploring();
    }

    public override void RestoreResting() => StopCounter();

    public override void UnlinkAvatar(AvatarControl control, bool immediate, float delaySeconds = 0)
    {
        base.UnlinkAvatar(control, immediate, delaySeconds);
        if (AvatarControls.Count == 0)
        {
            EndWorkingAnimation();
        }
    }

    public override void Remove()
    {
        StopCounter();
        base.Remove();
    }

    protected override void OnDestroyed()
    {
        StopCounter();
        base.OnDestroyed();
    }

    /// <summary>Shows anew what waits to be fetched, and what each explorer will bring.</summary>
    private void BuildSlots()
    {
        explorationSlots.ForEach(static slot => slot.Clear());
        explorationSlots.Clear();
        foreach (var explorer in Model.explorers)
        {
            explorer.Avatar = AvatarManager.Instance.Collection.FindByID(explorer.avatarId);
            var slot = new ExplorationSlot();
            slot.Initialize(this, explorer, OnCollectItem);
            explorationSlots.Add(slot);
        }
    }

    private void OnCollectItem()
    {
        if (collectionSE.Length > 0)
        {
            SoundManager.Instance.PlaySound(collectionSE);
        }
    }

    /// <summary>One thing a tap.</summary>
    private void CollectFirst()
    {
        foreach (var slot in explorationSlots)
        {
            if ((slot.Explorer.IsExistObtainItem && slot.CollectObtainItem()) || (slot.Explorer.IsExistDropItem && slot.CollectDropItem()))
            {
                return;
            }
        }
    }

    /// <summary>Asks who goes; the best explorers are the first.</summary>
    private void OpenAvatarMenu()
    {
        if (selectWindow.IsAlive())
        {
            return;
        }

        var avatars = AvatarManager.Instance.Workers.FindAll(static avatar => avatar.Workable && avatar.IsAvailable);
        if (avatars.Count == 0)
        {
            NoticeFieldMessage(Localization.Get("DoesNotHaveAnyWorkableAvatar"));
            return;
        }

        avatars.SortForExplore(Category);
        var candidates = avatars.ConvertAll(avatar => new FacilityModel.Explorer { Avatar = avatar, facilityId = Model.Id });
        selectWindow = UIManager.Instance.PresentUI<ExplorerSelectWindow>("QuestAvatarSelectWindow", window =>
        {
            window.Initialize(MstData!.Name, candidates, MstData);
            window.onQuestDecide = chosen =>
            {
                tempExplorers = chosen;
                OpenQuestWindow(chosen);
            };
        });
        selectWindow.OnDisappeared = () => tempExplorers = null;
    }

    private void OpenQuestWindow(List<FacilityModel.Explorer> explorers)
    {
        if (questWindow.IsAlive())
        {
            return;
        }

        questWindow = UIManager.Instance.PresentUI<ExplorationWindow>("QuestWindow", window =>
        {
            window.Initialize(explorers, Model, counter);
            window.onQuestOk = () => CreateExplorers(0, null);
            window.onShortageDialogOk = CreateExplorers;
            window.onTooOld = () =>
            {
                selectWindow.Alive()?.Close();
                NoticeFieldMessage(Localization.Get("FacilitySlot.Notice.NotWorkable"));
            };
            window.onShortenButtonOk = ChopTime;
        });
    }
}
