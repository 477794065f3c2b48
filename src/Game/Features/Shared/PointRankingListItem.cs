/*
 * Fills one row of an event's ranking from a model. Initialize stores the model and sets the
 * labels, icons and backgrounds from it; IsOwn then decides between the two backgrounds and
 * whether the visit button is offered. A tap on that button hands the stored model to
 * onOtherButtonClicked, so the owner of the list decides what happens.
 */
using System.Globalization;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A player in the ranking of an event.</summary>
public class PointRankingListItem : Component
{
    [Authored]
    protected Label pointLabel = null!;

    [Authored("The head of the family.")]
    private AvatarIconView iconView = null!;

    [Authored]
    private Label userNameLabel = null!;

    [Authored]
    private Label levelLabel = null!;

    [Authored]
    private Picture medalSprite = null!;

    [Authored]
    private RankIcon rankIcon = null!;

    [Authored]
    private Label rankingNumberLabel = null!;

    [Authored("Leads to the player's town.")]
    private Button gotoOtherButton = null!;

    [Authored("Behind the player's own row.")]
    private SceneObject myRankingBg = null!;

    [Authored("Behind all others.")]
    private SceneObject otherRankingBg = null!;

    private IEventRankingModel model = null!;

    public Action<IEventRankingModel>? onOtherButtonClicked { get; set; }

    /// <summary>
    /// Reads the stored model, so Initialize must have run. A row without a user compares null with
    /// the player's id and counts as another's.
    /// </summary>
    public bool IsOwn => model.User?.Id == Game.User.Id;

    public void Initialize(IEventRankingModel model)
    {
        this.model = model;
        var user = model.User;
        if (user?.HeadAvatar is { } head)
        {
            iconView.GenerateIcon(head);
        }
        else
        {
            // Clears the icon, so that a row filled a second time doesn't keep the previous
            // player's head.
            iconView.ReleaseIcon();
        }

        rankingNumberLabel.Text = model.RankNumber.ToString(CultureInfo.InvariantCulture);
        medalSprite.SpriteName = RankingModel.MedalSpriteName(model.RankNumber);
        pointLabel.Text = model.Point.ToString("N0", CultureInfo.InvariantCulture);
        userNameLabel.Text = user is null ? "" : UserDecorator.FamilyName(user.Nickname);
        levelLabel.Text = user?.Level.ToString(CultureInfo.InvariantCulture) ?? "";
        rankIcon.Object.SetActive(user?.MstRank is not null);
        if (user?.MstRank is { } rank)
        {
            rankIcon.Initialize(rank);
        }

        // A row without a user isn't the player's own either, so the null check is needed to hide
        // the button there.
        gotoOtherButton.Object.SetActive(user is not null && !IsOwn);
        myRankingBg.SetActive(IsOwn);
        otherRankingBg.SetActive(!IsOwn);
    }

    public void OnGotoOtherButton() => onOtherButtonClicked?.Invoke(model);
}
