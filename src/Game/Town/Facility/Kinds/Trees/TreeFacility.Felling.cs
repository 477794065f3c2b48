using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

// A withered tree only stands in the way. The player fells it with a tool or for crystals; so can friends, and the player finds the
// stump with their name.
public partial class TreeFacility
{
    private const float collectEffectSeconds = 5;

    /// <summary>Lifts the name off the stump, which it would hide.</summary>
    private static readonly Vector3 aboveStump = new(0, 44, 0);

    [Authored("What is left of it when it is withered.")]
    private Prefab deadWoodPrefab = null!;

    [Authored("Heard when it is felled; empty: nothing."), Names(NamesAttribute.Sound)]
    private string treeCutSe = "";

    private TreeDeadWood? deadWood;
    private SceneObject? cuttingEffect;
    private DestructionDialog? dialog;
    private FellerNamePlate? plate;

    /// <summary>Shows a stump with the name of the player who felled the tree.</summary>
    public bool IsFelledView => Model.IsFelled && plate.IsAlive();

    /// <summary>The withered tree takes the place of the green one. Its fruit is gone.</summary>
    public void ChangeDeadTree()
    {
        if (deadWood.IsAlive())
        {
            return;
        }

        foreach (var child in Object.Children)
        {
            child.DestroyNow();
        }

        Slots.Clear();
        Object.GetComponent<SwingTree>()?.DestroyNow();
        deadWood = deadWoodPrefab.InstantiateTo<TreeDeadWood>(Object);
        SwitchMainObject(deadWood.Object);
        bgSprites = [.. deadWood.AdditionalBgSprites];
        InitRender();
        UpdateOrders();
    }

    /// <summary>Fells it, with the tool if there is one.</summary>
    public void ChopDown(bool isHome, ItemModel item)
    {
        if (IsFelledView)
        {
            return;
        }

        if (item.IsEnough(1))
        {
            ChopDownByItem(isHome, item);
        }
        else
        {
            ChopDownByCrystal(isHome);
        }
    }

    public void ChopDownByItem(bool isHome, ItemModel item)
    {
        PlayCuttingEffect();
        if (isHome)
        {
            Model.ChopDown(() => OnFelled(RewardExp), OnChopDownConflict);
        }
        else
        {
            Model.NeighborChopDown(SceneContext.userId!.Value, () =>
            {
                OnFelled(ShowPoolingRankPoint);
                IngameController.Achieve(MstAchievement.Categories.NeighborTreeChopDown, 1);
            }, OnNeighborChopDownConflict);
        }

        void OnFelled(Action reward)
        {
            item.DecreaseAmount(1);
            FinishFelling(reward);
        }
    }

    public void ChopDownByCrystal(bool isHome)
    {
        var price = Game.Config.Price.obstacleRemoveCost;
        var window = ObstacleObject.GenerateCrystalWindow(price);
        window.onUseCrystal = apply =>
        {
            PlayCuttingEffect();
            if (isHome)
            {
                Model.ChopDownAlchemize(() => OnFelled(RewardExp), conflict => OnRefused(conflict, OnChopDownConflict));
            }
            else
            {
                Model.NeighborChopDownWithAlchemize(SceneContext.userId!.Value, () => OnFelled(ShowPoolingRankPoint), conflict => OnRefused(conflict, OnNeighborChopDownConflict));
            }

            void OnFelled(Action reward)
            {
                apply(price, Vector3.Zero);
                FinishFelling(reward);
            }
        };

        void OnRefused(Data.ChopDownConflict conflict, Action<Data.ChopDownConflict> tell)
        {
            window.CancelUseCrystal();
            window.Close();
            tell(conflict);
        }
    }

    /// <summary>
    /// Shows the stump of a tree that another player has felled, with that player's name. A name that is shown already stays, but the
    /// player's own felling ends in any case.
    /// </summary>
    public void ChangeFelledTree(string fellerName)
    {
        ChangeDeadTree();
        SetTouchable(true);
        cuttingEffect?.Destroy();
        cuttingEffect = null;
        TouchStump();
        if (CreatePlate(fellerName))
        {
            deadWood!.ShowStump();
        }
    }

    /// <summary>What stands behind the tree that was there can be touched again, and the name comes down to the stump.</summary>
    private void TouchStump()
    {
        var stump = deadWood!.Stump;
        if (Object.GetComponent<PolygonShape>() is { } shape && BoxOf(stump.Sprite) is { } box)
        {
            shape.SetPath(0, Array.ConvertAll(OutlineOf(box), point =>
            {
                var local = Object.ToLocal(new Vector3(stump.Object.ToWorld(point), 0));
                return new Vector2(local.X, local.Y);
            }));
        }
    }

    /// <summary>False when it bears a name already.</summary>
    public bool CreatePlate(string name)
    {
        if (plate.IsAlive())
        {
            return false;
        }

        plate = UIManager.Instance.GenerateUI<FellerNamePlate>();
        plate.Initialize(Object, ToolTipPosition() + aboveStump, name);
        plate.Open(false);
        return true;
    }

    /// <summary>Clears away a tree that a neighbour has felled.</summary>
    public void CollectTree()
    {
        if (plate.Alive()?.CollectEffect is { } effect)
        {
            var shown = effect.Instantiate();
            shown.Position = Object.Position;
            shown.Destroy(collectEffectSeconds);
        }

        var place = IconLauncher.WorldToUIPoint(Object);
        DestroyTree();
        Model.CollectTree();
        Reward(place, static pos => IngameController.AddExp(FacilityModel.DESTROY_GAIN_EXP_POINT, pos, IconLauncher.Type.Homing, isSupportActive: true));
    }

    /// <summary>The tree leaves the town, and at home the player's belongings.</summary>
    public void DestroyTree()
    {
        SetTouchable(false);
        FacilityManager.Instance.RemoveFromCollection(Model);
        FacilityManager.Instance.RemoveFromField(this);
        Remove();
    }

    public override void Remove()
    {
        if (plate.IsAlive())
        {
            plate.Close(false);
        }

        base.Remove();
    }

    /// <summary>True when the tap was for a tree that bears no more.</summary>
    private bool OnTapWithered(bool isHome)
    {
        if (!Model.IsWithered && !Model.IsFelled)
        {
            return false;
        }

        if (IsFelledView)
        {
            if (isHome)
            {
                CollectTree();
            }
        }
        else if ((isHome || (!SceneContext.IsWatcher && IngameController.Instance!.User is NeighborUserModel { IsFriend: true })) && Model.Drop is { } drop)
        {
            TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.TreeWithered, () => OfferTool(isHome, drop.RequiredMstItemId), extraTerm: true);
        }

        return true;
    }

    private void OfferTool(bool isHome, int mstItemId)
    {
        var tool = Game.User.Items.FindByMstID(mstItemId);
        dialog = DestructionDialog.Generate(Object, ToolTipPosition());
        dialog.SetToolItem(tool);
        dialog.SetOnSelectListener(_ =>
        {
            ChopDown(isHome, tool);
            return false;
        });
    }

    private void RestoreWithered()
    {
        ChangeDeadTree();
        if (FacilityManager.Instance.FindChopper(Model.Id) is { } chopper)
        {
            Model.activated = false;
            ChangeFelledTree(chopper.ChopperNickname);
        }
    }

    private void CloseTools()
    {
        if (dialog.IsAlive())
        {
            dialog.Close(animation: false);
        }
    }

    private void PlayCuttingEffect()
    {
        SetTouchable(false);
        cuttingEffect = SharedPrefab.Find("EffectCuttingTree")!.InstantiateTo(Object);
    }

    private void FinishFelling(Action reward)
    {
        reward();
        RewardDropItem(IconLauncher.WorldToUIPoint(Object));
        cuttingEffect?.Destroy();
        if (treeCutSe.Length > 0)
        {
            SoundManager.Instance.PlaySound(treeCutSe);
        }

        deadWood!.Fall(OnPlayedRemoveAnimation);
    }

    /// <summary>At home the tree is gone. Elsewhere the stump stays, with the visitor's name.</summary>
    private void OnPlayedRemoveAnimation()
    {
        if (SceneContext.IsHome)
        {
            DestroyTree();
            return;
        }

        SetTouchable(true);
        ChangeFelledTree(Game.User.Nickname);
    }

    private void RewardExp() =>
        IngameController.AddExp(FacilityModel.DESTROY_GAIN_EXP_POINT, IconLauncher.WorldToUIPoint(Object), IconLauncher.Type.Homing, isSupportActive: true);

    private void ShowPoolingRankPoint() =>
        IconLauncher.Instance.CreatePoolingRankIcon(IconLauncher.WorldToUIPoint(Object), FacilityModel.DESTROY_GAIN_RANK_POINT);

    private void Reward(Vector3 place, Action<Vector3> first)
    {
        first(place);
        RewardDropItem(place);
    }

    /// <summary>Crystals, or else coins, or else a thing.</summary>
    private void RewardDropItem(Vector3 place)
    {
        if (Model.Drop is not { } drop)
        {
            return;
        }

        if (drop.Crystal is { } crystal)
        {
            IngameController.ObtainCrystalWithHomingIcon(crystal, place);
        }
        else if (drop.Money is { } money)
        {
            IngameController.ObtainMoneyWithHomingIcon(money, place);
        }
        else if (drop.MstItemId is { } id && MstItem.FindById(id) is { } item)
        {
            IngameController.ObtainItemWithHomingIcon(item, FacilityModel.DESTROY_GAIN_ITEM_AMOUNT, place);
        }
    }

    // Another player was quicker.

    private void OnChopDownConflict(Data.ChopDownConflict conflict) => ShowConflictDialog(conflict, () => ChangeFelledTree(conflict.nickname));

    private void OnNeighborChopDownConflict(Data.ChopDownConflict conflict) => ShowConflictDialog(conflict, () =>
    {
        if (string.IsNullOrEmpty(conflict.nickname))
        {
            DestroyTree();
        }
        else
        {
            ChangeFelledTree(conflict.nickname);
        }
    });

    private void ShowConflictDialog(Data.ChopDownConflict conflict, Action onClose) => AvatarConfirmWindow.GenerateOKAsButler(conflict.message).Then(this, onClose);

    private void SetTouchable(bool isTouchable)
    {
        if (Object.GetComponent<TouchShape>() is { } shape)
        {
            shape.Enabled = isTouchable;
        }
    }
}
