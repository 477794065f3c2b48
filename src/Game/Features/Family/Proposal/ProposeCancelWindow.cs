using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Withdrawing a proposal costs a point of charm, or crystals. The caller tells the server.</summary>
public class ProposeCancelWindow : WindowUI
{
    [Authored]
    private Label questionLabel = null!;

    [Authored]
    private Label charmDownLabel = null!;

    [Authored]
    private Label crystalLabel = null!;

    private AvatarModel avatarModel = null!;
    private ProposalModel proposalModel = null!;
    private int needCrystal;
    private bool isSilent;

    public Action<AvatarModel, ProposalModel>? onCancel { get; set; }

    /// <summary>The player has enough. Also gets what takes the crystals and closes the window once the server has agreed.</summary>
    public Action<AvatarModel, ProposalModel, Action<int, Vector3>>? onPay { get; set; }

    /// <summary>Asks, and withdraws the proposal in the way that the player chooses.</summary>
    /// <param name="onCancelled">The server has agreed, and the price is paid.</param>
    /// <param name="onRefused">The player knows that the answer was quicker.</param>
    public static void Withdraw(string template, AvatarModel avatar, ProposalModel proposal, Vector3 place, Action onCancelled, Action? onRefused = null)
    {
        var (window, price) = (UIManager.Instance.PresentUI<ProposeCancelWindow>(template, null), Game.Config.Price.proposalCancel);
        window.Initialize(avatar, proposal, price);
        window.onCancel = (_, _) => Send(false, () => Courtship.LoseCharm(avatar, place));
        window.onPay = (_, _, apply) => Send(true, () => apply(price, Vector3.Zero));

        void Send(bool isUseCrystal, Action pay) => proposal.Cancel(isUseCrystal).WithLock(UIManager.LockType.Normal)
            .Done(isPaid =>
            {
                if (isPaid)
                {
                    pay();
                }
                else
                {
                    window.Alive()?.Close();
                }

                onCancelled();
            })
            .Conflict(message =>
            {
                window.Alive()?.Close();
                Courtship.ShowConflict(avatar, message).onClose = onRefused;
            });
    }

    public void Initialize(AvatarModel avatar, ProposalModel proposal, int crystal)
    {
        (avatarModel, proposalModel, needCrystal) = (avatar, proposal, crystal);
        questionLabel.Text = string.Format(Localization.Get("ProposeCancelWindow.Title"), proposal.approachString, avatar.name);
        charmDownLabel.Text = "-1";
        crystalLabel.Text = crystal.ToString();
    }

    public void OnCancelButton()
    {
        onCancel?.Invoke(avatarModel, proposalModel);
        isSilent = true;
        Close();
    }

    public void OnPayButton()
    {
        LockButtons();
        CrystalSpending.TryConsumeCrystal(
            needCrystal,
            apply => onPay?.Invoke(avatarModel, proposalModel, (amount, position) =>
            {
                apply(amount, position);
                UnlockButtons();
                Close();
            }),
            UnlockButtons);
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        this.TakeAnswersWhenRead();
    }

    protected override void PlayCloseSound()
    {
        if (!isSilent)
        {
            base.PlayCloseSound();
        }
    }
}
