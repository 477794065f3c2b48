/*
 * Carries out what the player does with a balloon: packing the chosen cargo, calling for help,
 * swapping a cargo and starting the flight. The buttons of the detail view lead here through the
 * callbacks set in InitializeView. The requests run under a lock and are bound to the screen;
 * their success is written to the model and the cells, and a refusal ends in OnPackConflict or
 * ShowMessageAndClose. The actions on a cargo start from selectingCargo and do nothing while it is
 * null.
 */
using Marrowby.Engine;
using HelpType = Marrowby.BalloonCargoModel.HelpType;

namespace Marrowby;

// What the player does with the chosen cargo, and with the full balloon.
public partial class BalloonView
{
    private ShortageItemDialog? shortageDialog;

    /// <summary>What the flight will bring grows with each cargo, and helpers may have packed some while the player looks on.</summary>
    public void Follow(BalloonModel now)
    {
        // Cells and cargos are matched by position further down, which makes sense only for the
        // same balloon, so a model with another id is turned away.
        if (balloonModel is { IsNew: true } or { shipping: true } || now.id != balloonModel.id)
        {
            return;
        }

        balloonModel.reward = now.reward;
        balloonRewardDetail.InitializeView(now.reward);
        // Only the step from open to packed is taken over. With packed, open, open on the screen
        // and open, packed, open in the new model, just the second cell changes; the first isn't
        // set back by an answer that is behind.
        foreach (var (item, cargo) in cargoItems.Zip(now.Cargos).Where(static pair => pair.Second.IsPacked && !pair.First.Model.IsPacked))
        {
            item.Model.Copy(cargo);
            item.UpdateView();
        }

        // A choice that is still open stays. With no choice the reset is needed all the same,
        // because the detail view has to learn that the last cargo may just have been packed.
        if (selectingCargo is null or { Model.IsPacked: true })
        {
            ResetSelecting();
        }
    }

    private void PackCargo()
    {
        // A shortage dialog that is still open blocks a further press, so that a second one isn't
        // laid over it.
        if (selectingCargo?.Model is not { } cargo || shortageDialog.IsAlive())
        {
            return;
        }

        if (cargo.Stock.IsEnough(cargo.amount))
        {
            cargo.Pack(SceneContext.IsHome, OnPackConflict).WithLock().AddTo(this).Done(point => OnPackSuccess(cargo, point));
            return;
        }

        // Reached when the stock falls short, for example 3 of 5. Nothing is sent until the player
        // agrees to use crystals in the dialog.
        var dialog = shortageDialog = ShortageItemDialog.GenerateYesNo(Localization.Get("CargoView.UseDiamondWindow.NoticeMessage"), cargo.Stock, cargo.amount);
        dialog.onUseCrystal = apply => cargo.AlchemizePack(SceneContext.IsHome, OnPackConflict).WithLock().AddTo(this).Done(point =>
        {
            // The price is read from the dialog before OnPackSuccess lowers the stock.
            apply(dialog.NeedCrystalAmount, default);
            OnPackSuccess(cargo, point);
        });
    }

    /// <summary>
    /// Both ways of packing end here, with the stock and with crystals. The packer is entered in
    /// the model first, since the cells and the detail view are drawn from it afterwards.
    /// </summary>
    private void OnPackSuccess(BalloonCargoModel cargo, BalloonModel.Point point)
    {
        (cargo.packedUserId, cargo.packedUserName) = (Game.User.Id, Game.User.Nickname);
        cargo.Stock.DecreaseAmount(cargo.amount);
        SoundManager.Instance.PlaySound("se_common_item_use");
        GainCargoReward(point);
        // Every cell is redrawn, not just the packed one, because the lowered stock may cost
        // others their check mark. If two cargos draw on the same stock of 8 and want 5 each,
        // packing one leaves 3 and the other is no longer covered.
        cargoItems.ForEach(static item => item.UpdateView());
        ResetSelecting();
        OnPack?.Invoke(cargo);
        BalloonManager.LoadRewardModel();
        if (IsOwnBalloon)
        {
            IngameController.Balloon?.RefreshBalloonModelByCargoPack(balloonModel.UnpackedCount);
        }
    }

    /// <summary>
    /// The shortage dialog goes first, since packing with crystals reports its refusals here too. A
    /// common conflict closes the screen after its message; any other leaves it open, redraws the
    /// cell and drops the choice.
    /// </summary>
    private void OnPackConflict(BalloonCargoModel.Conflict conflict)
    {
        shortageDialog.Alive()?.Close();
        if (conflict.IsCommon)
        {
            ShowMessageAndClose(conflict.message);
            return;
        }

        ConfirmWindow.GenerateOK(conflict.message);
        selectingCargo?.UpdateView();
        ResetSelecting();
        if (IsOwnBalloon)
        {
            IngameController.Balloon?.RefreshBalloonModel();
        }
    }

    /// <summary>Away from home, experience and rank points only fly; they are given on coming back.</summary>
    private static void GainCargoReward(BalloonModel.Point point)
    {
        var icons = IconLauncher.Instance;
        IngameController.ObtainMoneyWithHomingIcon(point.money, default);
        if (SceneContext.IsHome)
        {
            // Balloon points get only an icon, at home as well as away; nothing in this method
            // adds them to a total.
            Fly(point.balloonPoint, icons.CreateHomingBalloonPointIcon);
            IngameController.AddRankPoint(point.rankPoint, default, IconLauncher.Type.Homing, false);
            IngameController.AddExp(point.expPoint, default, IconLauncher.Type.Homing, false);
        }
        else
        {
            Fly(point.balloonPoint, icons.CreateHomingNeighborBalloonPointIcon);
            Fly(point.rankPoint, icons.CreatePoolingRankIcon);
            Fly(point.expPoint, icons.CreatePoolingExpIcon);
        }

        static void Fly(int amount, Func<System.Numerics.Vector3, int, HomingIcon?> launch)
        {
            if (amount > 0)
            {
                launch(default, amount);
            }
        }
    }

    /// <summary>The button that made a call takes it back.</summary>
    private void RequestHelp(HelpType helpType)
    {
        if (selectingCargo is not { } cell)
        {
            return;
        }

        // Turned into NoHelp before the limits are checked, so a call can be taken back even when
        // the limit is reached. With a limit of 3 and three friend calls out, a fourth is refused,
        // but pressing the friend button on one of the three goes through.
        helpType = helpType == cell.Model.helpType ? HelpType.NoHelp : helpType;
        if ((helpType == HelpType.FriendHelp && IsFriendHelpLimit) || (helpType == HelpType.GlobalHelp && IsGlobalHelpLimit))
        {
            ConfirmWindow.GenerateOK(string.Format(
                Localization.Get("BalloonView.Popup.RequestHelpLimit"), EvtBalloon.Current.maxFriendHelpCount, EvtBalloon.Current.maxNeighborHelpCount));
            return;
        }

        // The cargo stays chosen, so the detail view is redrawn with it and its button can offer
        // to cancel the call.
        cell.Model.Help(helpType, OnPackConflict).WithLock().AddTo(this).Done(_ =>
        {
            cell.UpdateView();
            detailView.UpdateView(cell.Model, isAllPacked: false);
        });
    }

    private void ChangeCargo()
    {
        if (selectingCargo is not { } cell)
        {
            return;
        }

        // The cell is kept in a local, so the answer reaches the right one whatever is chosen by
        // then. The choice is dropped afterwards, as the swapped cargo may first have to wait. A
        // refusal closes the screen here, unlike one for packing.
        ConfirmWindow.GenerateYesNo(Localization.Get("BalloonView.ChangeCargo")).onOK = _ => cell.Model.Redraw(ShowMessageAndClose).WithLock().AddTo(this).Done(_ =>
        {
            cell.UpdateView();
            ResetSelecting();
        });
    }

    /// <summary>Lets the balloon fly. When a fever has begun or ended since the screen was loaded, the player is told first and has to press again.</summary>
    private void OnShippingButtonTap()
    {
        balloonRewardDetail.UpdateFeverView(balloonModel.reward);
        // The field holds the state the player was last told of. As the two differ here, flipping
        // it makes them equal, and the next press goes through unless the fever has changed once
        // more.
        if (isBalloonFever != EvtBalloon.Current.IsFever)
        {
            isBalloonFever = !isBalloonFever;
            ButlerMessagePopup.Generate(Localization.Get(isBalloonFever ? "BalloonView.Fever.Start.Messsage" : "BalloonView.Fever.End.Messsage"));
            return;
        }

        // Switched off before the request leaves, so that a second press can't start another
        // flight.
        detailView.ShippingButtonActive(false);
        balloonModel.Shipping().WithLock().AddTo(this).Conflict(ShowMessageAndClose).Done(gain =>
        {
            GainCargoReward(gain);
            onflightBalloon?.Invoke();
            navigation!.BaseUI!.Close();
            if (BalloonManager.FieldBalloon is { IsMoving: true })
            {
                IngameController.Balloon?.SlideOutSummaryPanel();
            }

            IngameController.Balloon?.RefreshBalloonModel();
            BalloonManager.LoadRewardModel();
        });
    }
}
