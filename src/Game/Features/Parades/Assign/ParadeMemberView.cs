/*
 * Draws the places of the current parade and opens the assign page when one is tapped. Initialize
 * updates the bundle first, and SetupView then fills the grids, labels and start button from
 * Bundle.Parade. The controller made by a tap is remembered, and Resume looks at it on return:
 * after a conflict everything is fetched again, otherwise the page is only redrawn.
 */
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The places at the roadside with those who stand there, and the button that starts the parade.</summary>
public class ParadeMemberView : ParadePage
{
    [Authored("Holds the places that must be taken.")]
    private SceneObject mandatoryGrid = null!;

    [Authored("Holds the others.")]
    private SceneObject optionalGrid = null!;

    [Authored]
    private Prefab itemTemplate = null!;

    [Authored]
    private ParadeStartButton startButton = null!;

    [Authored("In its place once the parade is under way.")]
    private SceneObject startedNote = null!;

    [Authored]
    private ParadeMemberLabel mandatoryLabel = null!;

    [Authored]
    private ParadeMemberLabel optionalLabal = null!;

    [Authored("Parades held, of those that the ranking of times asks for.")]
    private Label memberCountLabel = null!;

    [Authored]
    private SceneObject loadingIconRoot = null!;

    [Authored]
    private SceneObject contents = null!;

    /// <summary>
    /// Null until a place is tapped. Initialize clears it, so a conflict that has been dealt with
    /// doesn't cause another fetch on the next return.
    /// </summary>
    private ParadeAssignViewController? assivnViewController;

    /// <summary>
    /// Looked up on each use, so drawing after an update takes the parade the bundle holds by then.
    /// It must not be null while the page is drawn.
    /// </summary>
    private static ParadeModel Parade => Bundle.Parade!;

    /// <summary>Asks first whether friends have sent anybody.</summary>
    public void Initialize()
    {
        assivnViewController = null;
        SetTitle("ParadeMemberView.Title");
        // Hidden until the update is done, so that no place can be tapped while its data may be
        // old.
        contents.SetActive(false);
        var loadingIcon = LoadingIcon.InstantiateTo(loadingIconRoot);
        IngameController.Parade!.UpdateBundle().Clone().AddTo(this).Done(_ =>
        {
            loadingIcon.Destroy();
            contents.SetActive(true);
            SetupView();
        });
    }

    public override void Resume(bool animation)
    {
        base.Resume(animation);
        if (assivnViewController is { IsConflicted: true })
        {
            Initialize();
        }
        else
        {
            SetupView();
        }
    }

    public void OnStartButtonClick()
    {
        var manager = IngameController.Parade!;
        // This comes before the question of the troops: if the check fails, the pages close and no
        // start is requested.
        if (!ParadeManager.CheckActive())
        {
            CloseNavigationUI();
        }
        else if (manager.IsTroopsArrived)
        {
            manager.StartParade().Done(_ => CloseNavigationUI());
        }
        else
        {
            AvatarConfirmWindow.GenerateOK(Localization.Get("ParadeMemberView.WaitingStart.Message"), DummyAvatarModelFactory.Knight());
        }
    }

    public void OnProvisionCountButtonTap() => ConfirmWindow.GenerateOK(Localization.Get("ParadeMemberView.Confirm.Message"));

    private void SetupView()
    {
        SetupParticipationAvatars(mandatoryGrid, isMandatory: true, Parade.MaxMandatoryAvatarCount);
        SetupParticipationAvatars(optionalGrid, isMandatory: false, Parade.MaxOptionalAvatarCount);
        SetupText();
        SetupStartButton();
    }

    private void SetupText()
    {
        mandatoryLabel.Initialize(true, Parade.MandatoryAvatarCount, Parade.MaxMandatoryAvatarCount);
        optionalLabal.Initialize(false, Parade.OptionalAvatarCount, Parade.MaxOptionalAvatarCount);
        memberCountLabel.Text = ParadeDecorator.OwnTotalCount();
    }

    private void SetupStartButton()
    {
        startedNote.SetActive(Parade.IsStarted);
        startButton.Active = !Parade.IsStarted;
        startButton.Enable = Parade.CanStart;
    }

    private void SetupParticipationAvatars(SceneObject grid, bool isMandatory, int seats)
    {
        var members = Parade.Members.FindAll(member => member.IsMandatory == isMandatory);
        // The loop below makes only as many items as there are places, so surplus members would
        // otherwise vanish unnoticed.
        if (members.Count > seats)
        {
            throw new InvalidOperationException(isMandatory ? "パレード必須参加者が上限を超えています" : "パレード任意参加者が上限を超えています");
        }

        // SetupView runs again on return from the assign page, and without this the places would
        // pile up.
        Util.DeleteAllChildren(grid);
        for (var i = 0; i < seats; i++)
        {
            var item = itemTemplate.InstantiateTo<ParadeMemberItem>(grid);
            // Numbers the places across both grids. With 5 mandatory places the third of them gets
            // 0002, and the first optional one 0005.
            item.Object.Name = $"{(isMandatory ? i : Parade.MaxMandatoryAvatarCount + i):D4}_{item.Object.Name}";
            // Places beyond the members get null and appear free. A tap on any of them opens the
            // assign page for the whole line, not for that one place.
            item.Initialize(members.ElementAtOrDefault(i), () => assivnViewController = new ParadeAssignViewController(this.PushBeside<ParadeAssignView>(), Parade, isMandatory));
            // Only the first place asks for a tap, and only while its whole line is empty.
            if (i == 0 && members.Count == 0)
            {
                item.ShowBalloon();
            }
        }
    }
}
