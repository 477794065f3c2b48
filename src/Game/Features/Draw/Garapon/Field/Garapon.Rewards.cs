/*
 * Acts out draws and recycling runs on the field and leaves their results as icons to be tapped.
 * PlayGacha runs a routine through the drum and both characters and then puts down the prize;
 * PlayRecycle hands Maron to the truck, which calls back to put down the points. Both start with
 * BeginWork and end with ResetGarapon. Tapping an icon removes it and opens the matching result
 * window, and a prize is added to the player's goods as that window disappears.
 */
using System.Collections;
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

// The drum turns, the truck drives, and what they bring lies on the field until it is tapped.
public partial class Garapon
{
    private const string animCaronRecycleSmile = "RecycleSmile";
    private const string animCaronGachaAfter = "GachaAfter";
    private const string seRecycleReward = "se_etc_shed";
    private const string seGachaBell = "se_req_roof rack_come";
    private const string seItemGet = "se_common_item_get";

    [Authored("Where the points of a load wait.")]
    private SceneObject recycleRewardPos = null!;

    [Authored("Where a prize waits.")]
    private SceneObject gachaRewardPos = null!;

    [Authored]
    private GaraponSoundHandler soundHandler = null!;

    /// <summary>
    /// Set only while a draw is being acted out; the routine clears it itself at its end.
    /// </summary>
    private Routine? gachaRoutine;
    private IDisposable? truckTransitionDisposable;
    private FacilityProduct? recycleRewardIcon;
    private FacilityProduct? gachaRewardIcon;

    /// <summary>Acts out a draw that the server has decided.</summary>
    public void PlayGacha(IGaraponGachaResultModel result)
    {
        // Without an active object or either character nothing is played, and no reward icon is
        // put down by this call.
        if (Object.IsActiveSelf && maronControl is { } maron && caronControl is { } caron)
        {
            gachaRoutine = StartRoutine(GachaRoutine(result, maron, caron));
        }
    }

    /// <summary>Sends Maron off with what the server has taken.</summary>
    public void PlayRecycle(List<MstShop> sources)
    {
        if (!Object.IsActiveSelf || maronControl is not { } maron || caronControl is not { } caron)
        {
            return;
        }

        BeginWork(maron, caron);
        // Maron leaves this object before the truck takes him over in PlayRecycle.
        RemoveChild(maron);
        FarmRoot.Instance.Put(truck);
        // Drops the subscription of an earlier run, so that Caron isn't driven by two at once.
        truckTransitionDisposable?.Dispose();
        truckTransitionDisposable = truck.OnTransitionObservalbe.Subscribe(change =>
        {
            if (change.Current.FullPathHash == GaraponTruck.goingState)
            {
                caron.Act(animCaronRecycleSmile);
            }
            else if (change.Current.FullPathHash == GaraponTruck.arrivedState)
            {
                caron.Rest();
            }
        }).AddTo(caron);
        truck.PlayRecycle(maron, sources, PutRecycleReward).Done(_ =>
        {
            // The subscription ends before the reset, so later state changes of the truck no
            // longer move Caron.
            truckTransitionDisposable.Dispose();
            ResetGarapon();
        });
        caron.SetDirection(isFront: true, isLeft: false);
    }

    /// <summary>
    /// Takes the field by reference, so that the destroyed icon is also forgotten; an empty field
    /// is fine.
    /// </summary>
    private static void Remove(ref FacilityProduct? icon)
    {
        icon.Alive()?.Object.Destroy();
        icon = null;
    }

    private static void GainGachaReward(IOprGaraponPrize prize)
    {
        switch (prize.Category)
        {
            case OprGaraponPrize.Categories.Money:
                Presents.GainMoney(prize.Money);
                break;
            case OprGaraponPrize.Categories.Item:
                Presents.GainItem(prize.MstItem!, prize.ItemAmount);
                break;
            case OprGaraponPrize.Categories.Facility:
                Presents.GainDecoration(prize.MstDecorationFacility!.Id, prize.DecorationFacilityAmount);
                break;
            default:
                throw OprGaraponPrize.NoPrize();
        }

        SoundManager.Instance.PlaySound(seItemGet);
    }

    private void BeginWork(NpcAvatarControl maron, NpcAvatarControl caron)
    {
        // Idle talk is stopped with its animation before either kind of work gives the characters
        // new ones.
        StopFlavor(animClear: true);
        maron.extraTapTrigger = caron.extraTapTrigger = null;
    }

    private IEnumerator GachaRoutine(IGaraponGachaResultModel result, NpcAvatarControl maron, NpcAvatarControl caron)
    {
        BeginWork(maron, caron);
        // A prize that can't be found yet plays as Third; only its id is passed on, and
        // PutGachaReward looks it up later.
        var rarity = result.Prize?.Rarity ?? GaraponRarity.Third;
        var names = GaraponDecorator.SelectGachaAnimationNames(rarity);

        maron.SetDirection(isFront: true, isLeft: true);
        maron.Act(names.maron);
        caron.SetDirection(isFront: false, isLeft: true);
        caron.Act(names.caron);
        // The drum sets the pace here: the result animations wait for its clip, not for those of
        // the characters.
        yield return new WaitForSignal(childAnimator.PlayAsObservable(names.garapon));

        childAnimator.Play(names.garaponResult);
        maron.Act(GaraponDecorator.SelectGachaResultMaronAnimation(rarity));
        caron.SetDirection(isFront: true, isLeft: true);
        yield return new WaitForSignal(caron.Act(animCaronGachaAfter));
        yield return null;
        yield return null;

        // The prize appears before Caron's closing animation has ended, so it can be lying there
        // while the routine still waits.
        PutGachaReward(result.OprGaraponPrizeId);
        SoundManager.Instance.PlaySound(seGachaBell);
        yield return new WaitForSignal(caron.Act(GaraponDecorator.SelectGachaResultCaronAnimation(rarity)));

        gachaRoutine = null;
        ResetGarapon();
    }

    private void PutGachaReward(int prizeId)
    {
        Remove(ref gachaRewardIcon);
        var icon = gachaRewardIcon = FacilityProduct.InstantiateTo(gachaRewardPos, null)!;
        // A null list means that the prizes haven't been loaded, so they are fetched before the
        // lookup; a loaded list is used at once.
        if (Game.Opr.Garapon.Prizes is not null)
        {
            Show();
            return;
        }

        // The tap handler needs the prize, so taps stay off until Show has found it. The fetch is
        // tied to the icon it was started for.
        icon.EnabledTap = false;
        Game.Opr.GaraponAction.UpdatePrizes().AddTo(icon).Done(_ => Show());

        void Show()
        {
            // The prize of a campaign that has ended must not keep the player from the drum.
            if (OprGaraponPrize.Find(prizeId) is not { } prize)
            {
                Remove(ref gachaRewardIcon);
                return;
            }

            icon.InitializeWithPath(prize.ImagePath, _ => CollectGachaReward(prize));
            icon.EnabledTap = true;
            childAnimator.Play(garaponIdleTrigger);
        }
    }

    private void CollectGachaReward(IOprGaraponPrize prize)
    {
        // Before the window, which would stop their talk.
        TryInterruptFlavor();
        Remove(ref gachaRewardIcon);
        var window = UIManager.Instance.PresentUI<GaraponGachaResultWindow>();
        window.Initialize(prize);
        // The server is told of the receipt at once, while the goods are added locally only when
        // the window goes. The achievement counts only after the server's answer.
        window.OnDisappearing += () => GainGachaReward(prize);
        Game.User.GaraponAction.ReceiveGachaResult().WithLock()
            .Done(static _ => IngameController.Achieve(MstAchievement.Categories.GaraponGacha, 1))
            .ToldIfRefused();
    }

    private void PutRecycleReward()
    {
        Remove(ref recycleRewardIcon);
        recycleRewardIcon = FacilityProduct.InstantiateTo(recycleRewardPos, null)!;
        // The sound waits for the icon's image to be ready, so the two come together.
        recycleRewardIcon.InitializeWithPath("Icons/Item/Recycle_00", _ => CollectRecycleReward())
            .Done(static _ => SoundManager.Instance.PlaySound(seRecycleReward));
    }

    private void CollectRecycleReward()
    {
        // The icon goes before the window opens, so the same load can't be collected by a second
        // tap.
        Remove(ref recycleRewardIcon);
        UIManager.Instance.PresentUI<GaraponRecycleResultWindow>().Initialize();
    }
}
