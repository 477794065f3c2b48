/*
 * Fills a cut-in from up to two avatar models. Initialize receives the settings of the cut-in type
 * first and then runs AvatarSetUI once for each place, with that place's own widgets; those the
 * template lacks are passed over. InitializeProposalReject goes through Initialize and then sets
 * the words of the refusal. Act turns a cut-in type and the number of a place into the movement
 * that the view is asked for.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A cut-in with one or two people. A template may leave out whatever it doesn't show.</summary>
public class CutinAvatarWindow : CutinWindowBase
{
    /// <summary>
    /// Both numbers are indexes into parts, so a third place needs a third entry there, or Act
    /// throws.
    /// </summary>
    protected const int FirstAssignNum = 0;
    protected const int SecondAssignNum = 1;

    /// <summary>Names of the movements of the first and the second person.</summary>
    private static readonly string[] parts = ["Cutin", "Cutin1"];

    [Authored(Optional = true)]
    private UIAvatarView? firstAvatarView;

    [Authored(Optional = true)]
    private Label? firstNameLabel;

    [Authored(Optional = true)]
    private Label? firstAgeLabel;

    [Authored(Optional = true)]
    private SceneObject? firstMaleIcon;

    [Authored(Optional = true)]
    private SceneObject? firstFemaleIcon;

    [Authored("Turns the first one round.")]
    private bool firstFrip;

    [Authored(Optional = true)]
    private UIAvatarView? secondAvatarView;

    [Authored(Optional = true)]
    private Label? secondNameLabel;

    [Authored(Optional = true)]
    private Label? secondAgeLabel;

    [Authored(Optional = true)]
    private SceneObject? secondMaleIcon;

    [Authored(Optional = true)]
    private SceneObject? secondFemaleIcon;

    [Authored("Turns the second one round.")]
    private bool secondFrip;

    [Authored("What the refusing avatar says.", Optional = true)]
    private SceneObject? rejectMessageObject;

    [Authored(Optional = true)]
    private Label? rejectMessageLabel;

    [Authored("Lies over the people.", Optional = true)]
    private Panel? curtainPanel;

    /// <summary>Shows one or two avatars. The place of a null one stays as the template has it.</summary>
    public void Initialize(CutinType cutinType, AvatarModel? first, AvatarModel? second)
    {
        ReceiveSettings(cutinType);
        AvatarSetUI(first, firstFrip, FirstAssignNum, firstAvatarView, firstNameLabel, firstAgeLabel, firstMaleIcon, firstFemaleIcon);
        AvatarSetUI(second, secondFrip, SecondAssignNum, secondAvatarView, secondNameLabel, secondAgeLabel, secondMaleIcon, secondFemaleIcon);
        if (curtainPanel.IsAlive())
        {
            // Moves the curtain by as much as this window lies above the default queue: with a
            // base 40 above the default, a curtain at 3010 goes to 3050. The shift is added to the
            // present value, so each call moves it again.
            curtainPanel.StartingQueue += BaseRenderQueue - UIManager.defaultRenderQueue;
        }
    }

    /// <summary>A proposal was refused, with or without a word.</summary>
    public void InitializeProposalReject(AvatarModel first, AvatarModel second, int? mstRejectMessageId)
    {
        Initialize(CutinType.ProposeFail, first, second);
        // No id and an id without a row both end in null, which hides the message object and
        // empties the label.
        var message = mstRejectMessageId is { } id ? MstProposalRejectMessage.FindByID(id)?.Message : null;
        rejectMessageObject?.SetActive(message is not null);
        if (rejectMessageLabel.IsAlive())
        {
            rejectMessageLabel.Text = message ?? "";
        }
    }

    protected void AvatarSetUI(
        AvatarModel? model, bool isFrip, int assignNumber, UIAvatarView? view, Label? nameLabel, Label? ageLabel, SceneObject? maleIcon, SceneObject? femaleIcon)
    {
        if (model is null)
        {
            return;
        }

        if (view.IsAlive())
        {
            view.Load(model);
            view.Flip = isFrip;
            // For the second person of a refused proposal this asks for "ProposeFail" with
            // "Cutin1".
            view.AnimationRequest = Act(type, assignNumber);
        }

        if (nameLabel.IsAlive())
        {
            nameLabel.Text = model.name;
        }

        if (ageLabel.IsAlive())
        {
            ageLabel.Text = AvatarDecorator.AgeText(model, true);
        }

        // Each icon follows its own property, so one that the template left switched on goes out
        // when it doesn't fit.
        maleIcon?.SetActive(model.IsMale);
        femaleIcon?.SetActive(model.IsFemale);
    }

    /// <summary>The movement of the first or second avatar in a cut-in.</summary>
    internal static AnimationRequest Act(CutinType type, int assignNumber) => new(type.ToString(), parts[assignNumber]);
}
