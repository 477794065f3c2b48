using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>How many places of a line are taken. Too few of those that must be are red.</summary>
public class ParadeMemberLabel : Component
{
    [Authored]
    private SceneObject mandatoryIcon = null!;

    [Authored]
    private SceneObject optionalIcon = null!;

    [Authored]
    private Label countLabel = null!;

    public void Initialize(bool isMandatory, int current, int max)
    {
        mandatoryIcon.SetActive(isMandatory);
        optionalIcon.SetActive(!isMandatory);
        countLabel.Text = isMandatory && current < max ? $"[C14444]{current}[-]/{max}" : $"{current}/{max}";
    }
}

/// <summary>How many the player sends to a friend's parade, and how many more would fit.</summary>
public class ParadeSeatAvailabilityLabel : Component
{
    [Authored]
    private Label membersLabel = null!;

    [Authored]
    private Label availableLabel = null!;

    public void Initialize(int membersCount, int availableCount, bool showCommonNumber)
    {
        var format = showCommonNumber ? Localization.Get("Common.Avatar.Number") : "{0}";
        membersLabel.Text = string.Format(format, membersCount);
        availableLabel.Text = string.Format(format, availableCount);
    }
}

/// <summary>The name of a family.</summary>
public class ParadeUserLabel : Component
{
    [Authored]
    private Label familyLabel = null!;

    public string UserName
    {
        set => familyLabel.Text = UserDecorator.FamilyName(value);
    }

    public bool IsActive
    {
        set => Object.SetActive(value);
    }

    /// <summary>Hidden for those of the player's own.</summary>
    public void ShowOwnerOf(ParadeMemberModel member)
    {
        IsActive = member.HasForeignUserName;
        UserName = member.ForeignUserName;
    }
}

/// <summary>The face of a noble.</summary>
public class ParadeFaceIcon : Component
{
    public static string SpriteName(ParadeNobleType nobleType) =>
        nobleType == ParadeNobleType.Prince2 ? "FaceIconSecondPrince" : ParadeNobleDecorator.NobleName(nobleType) is { } name ? "FaceIcon" + name : "";

    public void Initialize(ParadeNobleType nobleType) => Object.GetComponent<Picture>()!.SpriteName = SpriteName(nobleType);
}

/// <summary>Starts the parade, and calls for attention once it can.</summary>
public class ParadeStartButton : Component
{
    [Authored]
    private Button button = null!;

    [Authored]
    private TweenScale beat = null!;

    [Authored("Glows.")]
    private SceneObject effect = null!;

    [Authored("Tells what is missing.")]
    private SceneObject reason = null!;

    public bool Enable
    {
        set
        {
            button.Enabled = beat.Enabled = value;
            Object.LocalScale = Vector3.One;
            effect.SetActive(value);
            reason.SetActive(!value);
        }
    }

    public bool Active
    {
        set => Object.SetActive(value);
    }

    protected override void OnCreated() => beat.Style = TweenStyle.PingPong;
}
