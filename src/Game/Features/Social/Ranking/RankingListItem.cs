/*
 * Fills one row of the rankings from a RankingModel and leads to that player's town. Initialize
 * sets each part anew, including those that are hidden, and keeps the model for the visit. The
 * player's own row gets a background in place of the button.
 */
using System.Globalization;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A player in the rankings.</summary>
public class RankingListItem : Component
{
    [Authored("The head of the family.")]
    private AvatarIconView iconView = null!;

    [Authored]
    private Label rankingNumber = null!;

    [Authored]
    private Label nameLabel = null!;

    [Authored]
    private Label popularityLabel = null!;

    [Authored]
    private Label levelLabel = null!;

    [Authored("The change of the place.")]
    private Picture stateSprite = null!;

    [Authored]
    private Picture medalSprite = null!;

    [Authored]
    private RankIcon rankIcon = null!;

    [Authored("Behind the player's own row.")]
    private SceneObject myRankingBg = null!;

    [Authored("Leads to the player's town.")]
    private Button gotoOtherButton = null!;

    private RankingModel model = null!;

    public void Initialize(RankingModel model)
    {
        this.model = model;
        if (model.HeadAvatar is { } head)
        {
            iconView.GenerateIcon(head);
        }
        else
        {
            // Without a head there is no face to show, so the icon is released.
            iconView.ReleaseIcon();
        }

        // The number shown is Number, while RankingView finds and names its rows by Index.
        rankingNumber.Text = model.Number.ToString(CultureInfo.InvariantCulture);
        nameLabel.Text = UserDecorator.FamilyName(model.Nickname);
        // Groups of three digits, such as "1,234,567"; 0 is shown as "0".
        popularityLabel.Text = model.Popularity.ToString("#,0", CultureInfo.InvariantCulture);
        levelLabel.Text = model.Level.ToString(CultureInfo.InvariantCulture);
        medalSprite.SpriteName = RankingModel.MedalSpriteName(model.Number);
        // Without a change of place the picture is hidden, whatever sprite it is given next.
        stateSprite.Enabled = model.Situation != RankingModelEnums.Situations.None;
        stateSprite.SpriteName = CommonRankingListItem.SpriteOf(model.Situation);
        rankIcon.Initialize(Game.Mst.Ranks.FetchById(model.MstRankId));
        // Compared by id, as nicknames needn't be unique.
        var isOwn = model.UserId == Game.User.Id;
        myRankingBg.SetActive(isOwn);
        gotoOtherButton.Object.SetActive(!isOwn);
    }

    /// <summary>The head of the family goes to have a look.</summary>
    public void OnGotoOtherButton() => IngameController.Instance!.VisitStranger(Game.User.Avatars.FamilyHead!, model.UserId);
}
