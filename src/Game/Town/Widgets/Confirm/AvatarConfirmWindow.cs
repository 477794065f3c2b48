/*
 * Shows a confirm window in which an avatar speaks the message. The factories come in two layers:
 * those that take an avatar let the base class build the window and then place the speaker through
 * Speaking, while those for servants and teachers make a fixed character, go through the first
 * layer and add the balloon. UpdateView moves the speaker to suit the number of buttons. A window
 * for a given avatar gets its balloon from the caller, through IsBalloon.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A question asked by a member of the family, or by a fixed character with a speech balloon.</summary>
public class AvatarConfirmWindow : ConfirmWindow
{
    [Authored("Where whoever speaks stands.")]
    private UIAvatarView avatarView = null!;

    /// <summary>
    /// A default, as is the one for two buttons; UpdateView chooses between them.
    /// </summary>
    [Authored("His place when there is one button.")]
    private Vector3 avatarOneButtonsPos = new(171, -65, 0);

    [Authored("His place when there are two.")]
    private Vector3 avatarTwoButtonsPos = new(166, -19, 0);

    [Authored("Marks the message as spoken.")]
    private SceneObject balloon = null!;

    /// <summary>
    /// Does nothing when the window has no living description label.
    /// </summary>
    public Color DescriptionColor
    {
        set
        {
            if (descriptionLabel.IsAlive())
            {
                descriptionLabel.Color = value;
            }
        }
    }

    /// <summary>
    /// Switches the balloon and the alignment together: spoken words start at the left, a plain
    /// message is centred.
    /// </summary>
    public bool IsBalloon
    {
        set
        {
            balloon.SetActive(value);
            if (descriptionLabel.IsAlive())
            {
                descriptionLabel.TextAlign = value ? TextAlign.Left : TextAlign.Center;
            }
        }
    }

    // ---- A member of the family

    public static AvatarConfirmWindow GenerateOK(string message, AvatarModel avatar, AnimationRequest? animRequest = null) =>
        GenerateOK<AvatarConfirmWindow>(message).Speaking(avatar, animRequest);

    /// <summary>
    /// The base class makes the window and its buttons; Speaking adds the avatar, and uses the idle
    /// pose if no animation is given.
    /// </summary>
    public static AvatarConfirmWindow GenerateOKCancel(string message, AvatarModel avatar, AnimationRequest? animRequest = null) =>
        GenerateOKCancel<AvatarConfirmWindow>(message).Speaking(avatar, animRequest);

    public static AvatarConfirmWindow GenerateYesNo(string message, AvatarModel avatar, AnimationRequest? animRequest = null) =>
        GenerateYesNo<AvatarConfirmWindow>(message).Speaking(avatar, animRequest);

    /// <summary>
    /// Takes its own button texts but no animation, so the avatar stands idle. The next overload is
    /// the one for a chosen pose.
    /// </summary>
    public static AvatarConfirmWindow Generate(string message, AvatarModel avatar, string? okString, string? cancelString = null) =>
        Generate<AvatarConfirmWindow>(message, okString, cancelString).Speaking(avatar, null);

    public static AvatarConfirmWindow Generate(
        string message, AvatarModel avatar, AnimationRequest animRequest, string? okString, string? cancelString = null) =>
        Generate<AvatarConfirmWindow>(message, okString, cancelString).Speaking(avatar, animRequest);

    // ---- The servants

    public static AvatarConfirmWindow GenerateOKAsButler(string message, AnimationRequest? animRequest = null) =>
        GenerateOK(message, New(DummyType.Butler), animRequest).InBalloon();

    /// <summary>
    /// Passes a missing animation on as null, since Speaking replaces it by the idle pose.
    /// </summary>
    public static AvatarConfirmWindow GenerateOKCancelAsButler(string message, AnimationRequest? animRequest = null) =>
        GenerateOKCancel(message, New(DummyType.Butler), animRequest).InBalloon();

    public static AvatarConfirmWindow GenerateYesNoAsButler(string message, AnimationRequest? animRequest = null) =>
        GenerateYesNo(message, New(DummyType.Butler), animRequest).InBalloon();

    /// <summary>
    /// The overload with free button texts wants an animation ahead of them, so the idle pose is
    /// filled in here and not left to Speaking.
    /// </summary>
    public static AvatarConfirmWindow GenerateAsButler(
        string message, string? okString, string? cancelString = null, AnimationRequest? animRequest = null) =>
        Generate(message, New(DummyType.Butler), animRequest ?? AnimationRequest.Idle(), okString, cancelString).InBalloon();

    public static AvatarConfirmWindow GenerateOKAsMaid(string message, AnimationRequest? animRequest = null) =>
        GenerateOK(message, New(DummyType.Maid), animRequest).InBalloon();

    public static AvatarConfirmWindow GenerateOKCancelAsMaid(string message, AnimationRequest? animRequest = null) =>
        GenerateOKCancel(message, New(DummyType.Maid), animRequest).InBalloon();

    public static AvatarConfirmWindow GenerateYesNoAsMaid(string message, AnimationRequest? animRequest = null) =>
        GenerateYesNo(message, New(DummyType.Maid), animRequest).InBalloon();

    /// <summary>
    /// Works as the butler's counterpart does: without an animation the maid stands idle, and the
    /// button texts go to the base class unchanged.
    /// </summary>
    public static AvatarConfirmWindow GenerateAsMaid(
        string message, string? okString, string? cancelString = null, AnimationRequest? animRequest = null) =>
        Generate(message, New(DummyType.Maid), animRequest ?? AnimationRequest.Idle(), okString, cancelString).InBalloon();

    // ---- The teachers

    public static AvatarConfirmWindow GenerateOKAsPhysicalTeacher(string message, AnimationRequest animRequest) =>
        GenerateOK(message, New(DummyType.PhysicalTeacher), animRequest).InBalloon();

    /// <summary>
    /// For the teachers the caller has to choose the animation; there is no default as there is for
    /// the servants.
    /// </summary>
    public static AvatarConfirmWindow GenerateOKAsBrainTeacher(string message, AnimationRequest animRequest) =>
        GenerateOK(message, New(DummyType.BrainTeacher), animRequest).InBalloon();

    public static AvatarConfirmWindow GenerateOKAsCharmTeacher(string message, AnimationRequest animRequest) =>
        GenerateOK(message, New(DummyType.CharmTeacher), animRequest).InBalloon();

    public static AvatarConfirmWindow GenerateOKAsAlmightyTeacher(string message, AnimationRequest animRequest) =>
        GenerateOK(message, New(DummyType.AlmightyTeacher), animRequest).InBalloon();

    /// <summary>
    /// Changing the texts later may add or remove the second button, so the avatar's place is
    /// worked out again with each call.
    /// </summary>
    public override void UpdateView(string message, string? okString = null, string? cancelString = null)
    {
        base.UpdateView(message, okString, cancelString);
        // The cancel text decides. With the default places, leaving it out or passing "" puts the
        // avatar at (171, -65, 0), and "No" puts him at (166, -19, 0).
        avatarView.Object.LocalPosition = string.IsNullOrEmpty(cancelString) ? avatarOneButtonsPos : avatarTwoButtonsPos;
    }

    /// <summary>
    /// The factory's result is taken as present, so a type given here must be one for which it
    /// yields a model.
    /// </summary>
    private static DummyAvatarModel New(DummyType type) => DummyAvatarModelFactory.Create(type, 1)!;

    /// <summary>
    /// The common last step of the factories that take an avatar; it returns the window so that
    /// InBalloon can follow in the same expression.
    /// </summary>
    private AvatarConfirmWindow Speaking(AvatarModel avatar, AnimationRequest? animRequest)
    {
        avatarView.Load(avatar);
        avatarView.AnimationRequest = animRequest ?? AnimationRequest.Idle();
        return this;
    }

    /// <summary>
    /// Goes through the property, so the text is aligned to the left as well as the balloon shown.
    /// </summary>
    private AvatarConfirmWindow InBalloon()
    {
        IsBalloon = true;
        return this;
    }
}
