using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The reel, with a play for crystals and one that is earned by charging.</summary>
public class SlotMachineView : BaseUI
{
    [Authored]
    private SlotMachineReel reel = null!;

    [Authored]
    private BannerLoader banner = null!;

    [Authored]
    private Label periodLabel = null!;

    [Authored]
    private Label havingCrystalLabel = null!;

    [Authored]
    private Label requiredCrystalLabel = null!;

    [Authored("How many patterns are left.")]
    private Label remainLabel = null!;

    [Authored]
    private FreePlayField freePlayField = null!;

    [Authored]
    private Button useCrystalStartButton = null!;

    [Authored("Takes the place of both when nothing is left to win.")]
    private SceneObject completedNote = null!;

    private SlotMachineModel model = null!;
    private PatternLineupWindow? patternLineupWindow;

    public Action? onPlay { get; set; }

    public Action? onRecievePrize { get; set; }

    private EvtSlotMachine Evt => model.Evt!;

    public void Initialize(SlotMachineModel model)
    {
        this.model = model;
        periodLabel.Text = string.Format(Localization.Get("SlotMachineView.Period"), Evt.startAt.ToString("M/d H:mm"), Evt.endAt.ToString("M/d H:mm"));
        banner.LoadImage(Evt.BannerPath, true);
        reel.Initialize(model);
        freePlayField.OnChargeClicked = OnCharge;
        freePlayField.OnFreePlayClicked = OnFreePlay;
        freePlayField.Initialize(model);
        UpdateView();
    }

    public void OnUseCrystalStartButton()
    {
        var dialog = UseDiamondWindow.Generate(
            Localization.Get("SlotMachineView.UseDiamondWindow.Message"), Evt.price, Localization.Get("RouletteView.Play"), Localization.Get("Common.ConfirmWindow.Default.Cancel"));
        dialog.onChargeCrystal = UpdateCrystalView;
        dialog.onUseCrystal = apply => Send(model.Play(), dialog.Close).Done(prizeId =>
        {
            apply(Evt.price, Vector3.Zero);
            UpdateCrystalView();
            PlaySlot(prizeId, SlotMachineReel.PlayType.Paid);
        });
    }

    public void OnBannerTap()
    {
        if (!patternLineupWindow.IsAlive())
        {
            patternLineupWindow = UIManager.Instance.PresentUI<PatternLineupWindow>();
            patternLineupWindow.Initialize(model);
        }
    }

    private void OnFreePlay() => Send(model.FreePlay()).Done(prizeId => PlaySlot(prizeId, SlotMachineReel.PlayType.Free));

    private void OnCharge() => Send(model.Charge()).Done(_ =>
    {
        freePlayField.ChargeEffectAnimation();
        UpdateView();
    });

    private Promise<T> Send<T>(Promise<T> request, Action? onRefused = null) => request.WithLock(UIManager.LockType.Normal).AddTo(this).Conflict(message =>
    {
        onRefused?.Invoke();
        ConfirmWindow.GenerateOK(message);
    });

    /// <summary>A free play is taken before crystals are.</summary>
    private void UpdateView()
    {
        UpdateCrystalView();
        ShowComplete(!model.ExistsPrize);
        useCrystalStartButton.Enabled = !model.CanFreePlay;
        freePlayField.IsEnable = true;
        remainLabel.Text = string.Format(Localization.Get("SlotMachineView.Remain"), model.RemainPrizeIds.Count, Evt.Prizes.Count);
        reel.UpdateView();
    }

    private void UpdateCrystalView() => (requiredCrystalLabel.Text, havingCrystalLabel.Text) = ($"{Evt.price}", $"{Game.User.Crystal:N0}");

    private void ShowComplete(bool active)
    {
        useCrystalStartButton.Object.SetActive(!active);
        freePlayField.Object.SetActive(!active && Evt.chargeButtonVisible);
        completedNote.SetActive(active);
        reel.SetCompleteView(active);
    }

    private void PlaySlot(int prizeId, SlotMachineReel.PlayType playType)
    {
        onPlay?.Invoke();
        useCrystalStartButton.Enabled = false;
        freePlayField.IsEnable = false;
        reel.Play(prizeId, playType, () => ShowResultView(prizeId));
    }

    private void ShowResultView(int prizeId)
    {
        var prize = Evt.FindPrize(prizeId);
        reel.Grayout(true);
        var resultView = UIManager.Instance.PresentUI<SlotMachineResultView>();
        resultView.Initialize(prize);
        resultView.OnDisappeared = () =>
        {
            if (prize?.Pattern is { } pattern)
            {
                Presents.GainItem(pattern, 1, reel.Object.Position);
            }

            reel.Grayout(false);
            UpdateView();
            onRecievePrize?.Invoke();
        };
    }
}
