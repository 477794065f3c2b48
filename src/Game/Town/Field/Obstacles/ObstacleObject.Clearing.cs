using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

// How the player clears it: with a tool drawn onto it, or for crystals when there is none left.
public partial class ObstacleObject
{
    private const string diamondOpneSe = "se_common_open";

    [Authored("Heard when it is tapped.")]
    private string tapSe = "";

    private DestructionDialog? dialog;

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (tapSe.Length > 0)
        {
            SoundManager.Instance.PlaySound(tapSe, 0);
        }

        if (isHome)
        {
            OpenDestructionDialog();
        }
    }

    /// <summary>Offers the tool, unless the obstacle is falling already.</summary>
    public void OpenDestructionDialog()
    {
        if (!playedRemoveAnime && !IsPiledUntappedBlock())
        {
            TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.GetExclusionTool, OfferTool, extraTerm: true);
        }
    }

    private void OfferTool()
    {
        Object.GetComponent<MoveBlinkEffect>()?.DestroyNow();
        var blink = Object.AddComponent<MoveBlinkEffect>();
        blink.Play(FarmRoot.Instance.MoveEffectParameter);
        dialog = DestructionDialog.Generate(Object, ToolTipPosition());
        dialog.SetToolItem(Tool);
        dialog.SetOnSelectListener(Remove);
        dialog.OnClose = () => blink.Alive()?.Destroy();
    }

    /// <summary>It stands on land that isn't open yet.</summary>
    public bool IsPiledUntappedBlock() => GridAttribute?.UntappedBlock is not null;

    /// <summary>The tool has reached it. Always false: the tool has done its work.</summary>
    protected virtual bool Remove(SceneObject selection)
    {
        var mst = mstObstacle!;
        if (TakeTool())
        {
            RemoveCommon(RemovedObstacle.Remove(mst), null);
        }
        else
        {
            AskForCrystals(apply => RemoveCommon(RemovedObstacle.AlchemizeRemove(mst), apply));
        }

        return false;
    }

    /// <summary>Uses up one tool; false when there is none.</summary>
    protected bool TakeTool()
    {
        if (!Tool.IsEnough(1))
        {
            return false;
        }

        Tool.DecreaseAmount(1);
        return true;
    }

    /// <summary>Offers crystals in place of the tool that is missing.</summary>
    public static UseDiamondWindow GenerateCrystalWindow(int price) => UseDiamondWindow.Generate(
        Localization.Get("Obstacle.UseDiamondWindow.Message"),
        price,
        Localization.Get("Obstacle.UseDiamondWindow.OK"),
        Localization.Get("Obstacle.UseDiamondWindow.Cancel"),
        Localization.Get("Obstacle.UseDiamondWindow.NoticeMessage"));

    /// <summary>Calls back when the player agrees and has enough; what the call gets takes the crystals, once the server has agreed too.</summary>
    protected static void AskForCrystals(Action<Action> onUseCrystal)
    {
        SoundManager.Instance.PlaySound(diamondOpneSe, 0);
        var price = Game.Config.Price.obstacleRemoveCost;
        var window = GenerateCrystalWindow(price);
        window.onUseCrystal = apply => onUseCrystal(() => apply(price, Vector3.Zero));
    }

    /// <summary>Falls at once and makes room; what lay beneath is known when the server answers.</summary>
    protected Vector3 FallDown(string sound)
    {
        var pos = IconLauncher.WorldToUIPoint(Object);
        IngameController.AddRankPoint(TownRules.PointsForClearing, pos, IconLauncher.Type.Homing, isSupportActive: true);
        SoundManager.Instance.PlaySoundImmediate(sound);
        PlayCutAnimation();
        if (dialog.IsAlive())
        {
            dialog.Close();
        }

        FarmRoot.Instance.Remove(this);
        return pos;
    }

    protected static void GainDropItem(MstObstacleDrop? drop, Vector3 pos)
    {
        if (drop?.Crystal is { } crystal)
        {
            IngameController.ObtainCrystalWithHomingIcon(crystal, pos);
        }

        if (drop?.Money is { } money)
        {
            IngameController.ObtainMoneyWithHomingIcon(money, pos);
        }

        if (drop?.MstItem is { } item)
        {
            IngameController.ObtainItemWithHomingIcon(item, 1, pos);
        }
    }

    private ItemModel Tool => Game.User.Items.FindByMstID(mstObstacle!.MstItemId);

    private void RemoveCommon(Promise<RemovedObstacle> promise, Action? applyCrystals)
    {
        var pos = FallDown(mstObstacle!.IsStone ? "se_etc_stone_crash" : "se_etc_wood_cut");
        promise.Done(removed =>
        {
            applyCrystals?.Invoke();
            if (removed.MstObstacleDropId is { } id)
            {
                GainDropItem(MstObstacleDrop.FindByID(id), pos);
            }

            FarmRoot.Obstacle.AddRemovedObstacleModel(removed);
            OnRemovalSent();
        }).AddTo(Object);
        StartRoutine(DespawnAfterRemoval());
    }
}
