/*
 * Fills a card from the family record at once and fetches the full avatar only when it is needed.
 * Setup must come first, since it stores the data and the widget that the later steps read.
 * OnLateUpdate then tests whether the card overlaps the visible part of its panel, and the first
 * time it does, ShowAvatarHead asks for the avatar and has its icon made. Only the success of that
 * icon sets avatarModel, without which OnScopeTapped opens nothing. PromiseAvatarModel keeps its
 * promise, so the card and other callers share one request.
 */
using Data;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// A person's card in the family tree. Cards out of sight load nothing; the face comes when the card is pulled into
/// view, and from then on a tap tells more.
/// </summary>
public class FamilyRecord : Component
{
    [Authored("The person's part in the family.")]
    private Label positionLabel = null!;

    [Authored("Behind those words.")]
    private Picture positionTag = null!;

    /// <summary>
    /// Indexed by FamilyTreeRelationEnum, so it needs three sprites in the order Head, Spouse,
    /// Other.
    /// </summary>
    [Authored("Its look for heads, for those who married a member of the family, and for others.")]
    private List<Sprite> relationTags = [];

    [Authored("Only shown for heads.")]
    private SceneObject headBack = null!;

    [Authored("Marks men.")]
    private SceneObject maleIcon = null!;

    [Authored("Marks women.")]
    private SceneObject femaleIcon = null!;

    [Authored]
    private Label avatarNameLabel = null!;

    [Authored("The family from which the person comes.")]
    private Label playerNameLabel = null!;

    [Authored("The face.")]
    private AvatarIconView iconView = null!;

    private FamilyRecordData data = null!;
    private FamilyTreeRelationEnum relation;
    private Widget? card;
    private Promise<AvatarModel>? avatar;
    private AvatarModel? avatarModel;
    /// <summary>
    /// Turns true when loading starts, not when it ends, so later frames don't start it again.
    /// </summary>
    private bool isLoad;

    public string PlayerNameLabelText => data.playerName;

    /// <summary>The number of the headship; 0 for those who never were heads.</summary>
    public int HeadGeneration => data.headGeneration;

    public void Setup(FamilyRecordData data, FamilyTreeRelationEnum relation)
    {
        (this.data, this.relation) = (data, relation);
        card = GetComponent<Widget>();
        positionLabel.Text = GeneratePositionLabelText();
        positionTag.Sprite = relationTags[(int)relation];
        headBack.SetActive(relation == FamilyTreeRelationEnum.Head);
        playerNameLabel.Text = string.Format(Localization.Get("FamilyRecord.PlayerName"), data.playerName);
        avatarNameLabel.Text = data.avatarName;
        maleIcon.SetActive(data.male);
        femaleIcon.SetActive(!data.male);
    }

    /// <summary>The person, asked for once.</summary>
    public Promise<AvatarModel> PromiseAvatarModel() => avatar ??= Api.AvatarApi.Show(data.avatarId);

    /// <summary>Does nothing until the face can be seen.</summary>
    public void OnScopeTapped()
    {
        if (avatarModel is { } person)
        {
            AvatarWindow.Present(view => view.InitializeForFamilyTree(person, data.playerName, relation, GeneratePositionLabelText()));
        }
    }

    protected override void OnLateUpdate()
    {
        if (!isLoad && IsInSight())
        {
            isLoad = true;
            ShowAvatarHead();
        }
    }

    /// <summary>
    /// The order of the cases matters: headship 1 takes the first text, while headship 3 falls
    /// through to the second, which carries the number.
    /// </summary>
    private string GeneratePositionLabelText() => relation switch
    {
        FamilyTreeRelationEnum.Head when data.headGeneration == 1 => Localization.Get("FamilyRecord.HeadGeneration.First"),
        FamilyTreeRelationEnum.Head => string.Format(Localization.Get("FamilyRecord.HeadGeneration"), data.headGeneration),
        FamilyTreeRelationEnum.Spouse => Localization.Get("FamilyRecord.Spouse"),
        _ => Localization.Get("FamilyRecord.Other"),
    };

    private bool IsInSight()
    {
        if (card?.Panel is not { } sheet)
        {
            return false;
        }

        var (frame, box) = (sheet.ClipBox, card.BoxIn(sheet.Object));
        // An overlap on both axes is enough, but touching edges don't count. In a frame from 0 to
        // 100, a card from 90 to 130 is in sight and one from 100 to 140 isn't.
        return box.Right > frame.Left && box.Left < frame.Right && box.Top > frame.Bottom && box.Bottom < frame.Top;
    }

    private void ShowAvatarHead() => PromiseAvatarModel().AddTo(this).Done(person =>
    {
        // Set before GenerateIcon, so that a success reported during that call isn't missed.
        iconView.onSuccess = () => avatarModel = person;
        iconView.GenerateIcon(person);
    });
}
