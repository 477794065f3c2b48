/*
 * Offers to lower a member's manneri for money or for crystal, each after a confirmation of its
 * own. Both ways end in Cure, which pays, calls onReduce and closes the window once the request
 * has succeeded. On a conflict nothing is paid: the window closes and onConflict is told.
 * Initialize must have stored the member and both callbacks before a button is tapped.
 */
using System.Numerics;
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The butler offers to cheer up an avatar who is tired of parades.</summary>
public class ParadeManneriReduceWindow : WindowUI
{
    [Authored]
    private Label needMoenyLabel = null!;

    [Authored]
    private Label needCrystalLabel = null!;

    private ParadeMemberModel member = null!;
    private Action onReduce = null!;
    private Action<string> onConflict = null!;

    private static int NeedMoney => EvtParade.Current.setting.reduceManneriMoney;

    private static int NeedCrystal => EvtParade.Current.setting.reduceManneriCrystal;

    public void Initialize(ParadeMemberModel member, Action onReduce, Action<string> onConflict)
    {
        (this.member, this.onReduce, this.onConflict) = (member, onReduce, onConflict);
        needMoenyLabel.Text = $"{NeedMoney:N0}";
        needCrystalLabel.Text = $"{NeedCrystal}";
    }

    public void OnMoneyButtonClicked() => ConfirmWindow.GenerateYesNo(string.Format(Text("MoneyConfirm"), NeedMoney)).onOK = _ =>
    {
        // Checked only after the yes. With too little money no request is made and this window
        // stays open.
        if (Game.User.IsEnoughMoney(NeedMoney))
        {
            Cure(Game.User.ParadeBundle.ReduceManneri(member), static () => IngameController.PayMoney(NeedMoney));
        }
        else
        {
            ConfirmWindow.GenerateOK(Text("NotEnoughMoney"));
        }
    };

    public void OnCrystalButtonClicked()
    {
        var question = UseDiamondWindow.GenerateYesNo(Text("CrystalConfirm"), NeedCrystal);
        // Cure closes only this window on a conflict, so the question gets a handler of its own.
        question.onUseCrystal = apply => Cure(Game.User.ParadeBundle.ReduceManneriWithCrystal(member).Conflict(_ => question.Close()), () => apply(NeedCrystal, Vector3.Zero));
    }

    private static string Text(string key) => Localization.Get("ParadeManneriReduceWindow." + key);

    private void Cure(Promise<Unit> request, Action pay) => request.WithLock().Conflict(_ => Close()).Conflict(onConflict).AddTo(this).Done(_ =>
    {
        // Payment comes before onReduce, so whatever the caller refreshes there runs after it.
        pay();
        onReduce();
        Close();
    });
}
