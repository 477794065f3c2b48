/*
 * Holds a local copy of the praise setting, which the switch flips and which reaches the server
 * only through Save. Closing and visiting another player both go through Save first and carry on
 * in its callback. Below the switch, two tabs share one contents component, which is initialized
 * again at each change of tab.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Whether visitors may praise the children, and who has. The setting is saved when the window closes.</summary>
public class NurseryPraiseWindow : WindowUI
{
    [Authored("Shown while praise is welcome.")]
    private List<SceneObject> okIcon = [];

    [Authored("Shown while it isn't.")]
    private List<SceneObject> noIcon = [];

    [Authored]
    private SmallTab unreceivedTab = null!;

    [Authored]
    private SmallTab receivedTab = null!;

    [Authored]
    private NurseryPraiseContents contents = null!;

    private bool praisable;
    private bool isSaving;
    private bool isSaved;

    public Action<bool>? onSwitchPraisable { get; set; }

    public void Initialize()
    {
        praisable = Game.User.subStatus!.Praisable;
        // Set before the first tab is shown, since the contents hand it to each row they build.
        contents.onGotoOtherButtonClicked = OnGotoOther;
        UpdateLeftContents();
        OnUnReceivedTabClicked();
    }

    public void OnSwitchPraisable()
    {
        (praisable, isSaved) = (!praisable, false);
        UpdateLeftContents();
        onSwitchPraisable?.Invoke(praisable);
    }

    public void OnUnReceivedTabClicked() => ShowTab(received: false);

    public void OnReceivedTabClicked() => ShowTab(received: true);

    public override void Close(bool animation)
    {
        // The first call saves and then calls this again, now with isSaved true, which really
        // closes. The flag starts false, so even an untouched setting is saved once.
        if (isSaved)
        {
            base.Close(animation);
        }
        else
        {
            Save(() => Close(animation));
        }
    }

    private void Save(Action then)
    {
        if (isSaving)
        {
            // A call during a running save is dropped together with its callback; only the first
            // caller's runs.
            return;
        }

        isSaving = true;
        // A failure clears isSaving, so that the player can try to close again.
        Game.User.subStatus!.PraisableUpdate(praisable).WithLock().AddTo(this)
            .Fail(_ => isSaving = false)
            .Conflict(static message => ConfirmWindow.GenerateOK(message))
            .Done(_ =>
            {
                (isSaving, isSaved) = (false, true);
                then();
            });
    }

    private void ShowTab(bool received)
    {
        (unreceivedTab.IsOpen, receivedTab.IsOpen) = (!received, received);
        contents.Initialize(received);
    }

    private void UpdateLeftContents()
    {
        okIcon.ForEach(icon => icon.SetActive(praisable));
        noIcon.ForEach(icon => icon.SetActive(!praisable));
    }

    private void OnGotoOther(int playerId)
    {
        var travellers = Game.User.Avatars.Count(static avatar => avatar is { Workable: true, IsVoyaging: false } && !IngameController.IsGiftedAvatar(avatar));
        // The visit waits for the save, so isSaved is already true when Close is reached.
        AvatarManager.Instance.GoOut(travellers >= Game.User.HouseCapacityWithBonus, avatar => Save(() =>
        {
            Close();
            IngameController.Instance!.VisitFriend(avatar, playerId);
        }));
    }
}
