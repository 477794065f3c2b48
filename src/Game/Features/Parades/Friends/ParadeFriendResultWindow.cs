using Marrowby.Engine;

namespace Marrowby;

/// <summary>Who was in a friend's parade, and what they have brought home. It flies to the counters when the window has gone.</summary>
public class ParadeFriendResultWindow : WindowUI
{
    [Authored]
    private Label friendNameLabel = null!;

    [Authored]
    private Label rankPointLabel = null!;

    [Authored]
    private Label expLabel = null!;

    [Authored]
    private Label moneyLabel = null!;

    [Authored]
    private Label paradePointLabel = null!;

    [Authored]
    private SceneObject avatarGrid = null!;

    [Authored]
    private Prefab avatarListItemPrefab = null!;

    private ParadeParticipationResultModel result = null!;

    private int ParadePoint => result.CheerPoint + result.TimeBonusPoint;

    public void Initialize(ParadeParticipationResultModel result)
    {
        this.result = result;
        friendNameLabel.Text = string.Format(Localization.Get("ParadeFriendResultWindow.Thanks"), UserDecorator.FamilyName(result.OwnerNickname));
        (rankPointLabel.Text, expLabel.Text, moneyLabel.Text, paradePointLabel.Text) = ($"{result.RankPoint:N0}", $"{result.ExpPoint:N0}", $"{result.Money:N0}", $"{ParadePoint:N0}");
        result.AvatarIds.ForEach(id => avatarListItemPrefab.InstantiateTo<ParadeFriendResultListItem>(avatarGrid).Initialize(id));
    }

    protected override void OnDisappear()
    {
        // The server has counted the points at the end of the event, and told the new total.
        ParadeGains.Gain(result.RankPoint, result.ExpPoint, result.Money, EvtParade.Current.IsActive ? ParadePoint : 0);
        base.OnDisappear();
    }
}

public class ParadeFriendResultListItem : ParadeMemberCard
{
    protected override AvatarPanel.IconOption Signs => base.Signs with { head = true };
    public void Initialize(int avatarId) =>
        Show(new ParadeMemberModel(new Data.ParadeMember { avatarId = avatarId }), static _ => AnimationRequest.Avatar.Happy(ParadeMemberModel.AnimationSetOf(isForeign: true)));
}
