/*
 * Fills one row of a ranking in separate steps. Initialize sets what belongs to the player and the
 * button to the town; the points with their mark, the place with its medal, and the arrow for the
 * change come through their own setters. The owner of the list calls those it needs, and sets the
 * shared OnVisit before Initialize if rows are to offer a visit.
 */
using System.Globalization;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A player in a ranking: place, change of place, and what counted.</summary>
public class CommonRankingListItem : Component
{
    public const string UpperSprite = "RankingArrow0";
    public const string LowerSprite = "RankingArrow1";
    public const string SameSprite = "RankingArrow2";

    /// <summary>
    /// Local position of the points label when no mark stands beside it.
    /// </summary>
    private static readonly Vector3 lonelyPoint = new(15, -7, 0);

    [Authored("The head of the family.")]
    private AvatarIconView iconView = null!;

    [Authored]
    private RankIcon rankIcon = null!;

    [Authored]
    private Label playerName = null!;

    [Authored]
    private Label playerLavel = null!;

    [Authored]
    private Label rankingPointLabel = null!;

    [Authored]
    private Label rankingNumber = null!;

    [Authored("Leads to the player's town.")]
    private Button gotoOtherButton = null!;

    [Authored]
    private Picture medalSprite = null!;

    [Authored("The marks of what counted.")]
    private SceneObject icons = null!;

    [Authored]
    private SceneObject heartRankingIcon = null!;

    [Authored]
    private SceneObject presentBoxIcon = null!;

    [Authored("The change of the place.")]
    private Picture stateSprite = null!;

    public enum RankingPointIcon
    {
        Heart = 0,
        PresentBox = 1,
        None = 2,
    }

    /// <summary>Leads the player to the other town. Set by the screen that shows the list; gets the owner's profile.</summary>
    public static Action<UserProfileModel>? OnVisit { get; set; }

    public void Initialize(UserProfileModel userProfile)
    {
        if (userProfile.HeadAvatar is { } head)
        {
            iconView.GenerateIcon(head);
        }
        else
        {
            // A row may have shown another player before, so a profile without a head must not
            // keep that face.
            iconView.ReleaseIcon();
        }

        playerName.Text = UserDecorator.FamilyName(userProfile);
        playerLavel.Text = userProfile.Level.ToString(CultureInfo.InvariantCulture);
        if (userProfile.MstRank is { } rank)
        {
            rankIcon.Initialize(rank);
        }

        // Visibility is settled here, so setting OnVisit later doesn't bring the button back until
        // Initialize runs again. The click itself reads OnVisit anew.
        gotoOtherButton.Object.SetActive(OnVisit is not null);
        gotoOtherButton.Click.Set(() => OnVisit?.Invoke(userProfile));
    }

    /// <summary>
    /// The invariant culture writes plain digits: 1200 becomes "1200" in any language.
    /// </summary>
    public void SetRankingPoint(int point, RankingPointIcon icon) => SetRankingPoint(point.ToString(CultureInfo.InvariantCulture), icon);

    public void SetRankingPoint(string pointString, RankingPointIcon icon)
    {
        rankingPointLabel.Text = pointString;
        ShowRankingPointIcon(icon);
    }

    /// <summary>Without a mark the number takes its place.</summary>
    public void ShowRankingPointIcon(RankingPointIcon icon)
    {
        // The parent of both marks goes off for None, so nothing of them remains beside the
        // number.
        icons.SetActive(icon != RankingPointIcon.None);
        heartRankingIcon.SetActive(icon == RankingPointIcon.Heart);
        presentBoxIcon.SetActive(icon == RankingPointIcon.PresentBox);
        if (icon == RankingPointIcon.None)
        {
            rankingPointLabel.Object.LocalPosition = lonelyPoint;
        }
    }

    public void SetRanking(int ranking)
    {
        rankingNumber.Text = ranking.ToString(CultureInfo.InvariantCulture);
        medalSprite.SpriteName = RankingModel.MedalSpriteName(ranking);
    }

    /// <summary>
    /// None and an unchanged place both give SameSprite; SetRankingSituation tells them apart by
    /// hiding the arrow for None.
    /// </summary>
    public static string SpriteOf(RankingModelEnums.Situations situation) => situation switch
    {
        RankingModelEnums.Situations.Upper => UpperSprite,
        RankingModelEnums.Situations.Lower => LowerSprite,
        _ => SameSprite,
    };

    public void SetRankingSituation(RankingModelEnums.Situations situation)
    {
        stateSprite.Enabled = situation != RankingModelEnums.Situations.None;
        stateSprite.SpriteName = SpriteOf(situation);
    }

    /// <summary>
    /// The parameter hides the label field of the same name, so the text must go through
    /// SetRanking.
    /// </summary>
    public void SetRankingWithSituation(int rankingNumber, RankingModelEnums.Situations situation)
    {
        SetRanking(rankingNumber);
        SetRankingSituation(situation);
    }
}
