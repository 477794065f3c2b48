/*
 * Lets the player pick a gender, look through its candidates one by one and take one as head of
 * the family. Picking a gender or going past the last candidate fetches a new set, which replaces
 * the old list, and ShowCandidate then presents the current one. Input is locked when a fetch
 * begins and released when the figure is ready or longestWait has passed. OK sends the index of
 * the candidate shown and opens the next view with the family that comes back.
 */
using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Who leads the family: the player looks at one after the other.</summary>
public class AvatarCreateConfirmView : BaseUI
{
    /// <summary>Seconds for which a figure may keep the player.</summary>
    public const float longestWait = 8;

    [Authored("The one he looks at.")]
    private UIAvatarView headAvatarView = null!;

    [Authored]
    private Button okButton = null!;

    [Authored]
    private Button cancelButton = null!;

    [Authored("Its words.")]
    private Label cancelLabel = null!;

    [Authored]
    private Button maleButton = null!;

    [Authored]
    private Button femaleButton = null!;

    [Authored("What the one is called.")]
    private Label nameLabel = null!;

    private AvatarModelEnums.Gender gender;
    private CandidateList? candidates;

    /// <summary>Begins with the men.</summary>
    public void Initialize() => Choose(AvatarModelEnums.Gender.Male);

    public void OnMaleButton() => Choose(AvatarModelEnums.Gender.Male);

    public void OnFemaleButton() => Choose(AvatarModelEnums.Gender.Female);

    /// <summary>After the last one the server brings others.</summary>
    public void NextCandidateHead()
    {
        // Also fetches when there is no list yet. With three candidates, Next gives true for
        // indexes 1 and 2; the third call moves to 3 and gives false.
        if (candidates?.Next() == true)
        {
            StartRoutine(ShowCandidate());
        }
        else
        {
            FetchCandidates();
        }
    }

    public void OnOkButton()
    {
        Lock();
        // The list is there by now: Initialize disables OK through Lock, and it is enabled again
        // only after a candidate has been presented.
        TutorialModel.CreateAvatars(candidates!.index, AvatarCreateController.Instance!.userName).AddTo(this).Done(family =>
        {
            Unlock();
            ((AvatarCreateWindow)Navigation!.BaseUI!).Ask<BrotherView>("AvatarCreate_03_Brother", view => view.avatarModels = family);
        });
    }

    public void OnCancelButton() => ((AvatarCreateWindow)Navigation!.BaseUI!).Back();

    private void Choose(AvatarModelEnums.Gender gender)
    {
        this.gender = gender;
        // The button of the current gender is disabled, so pressing it again can't throw away the
        // list and fetch anew.
        maleButton.Enabled = gender != AvatarModelEnums.Gender.Male;
        femaleButton.Enabled = gender != AvatarModelEnums.Gender.Female;
        FetchCandidates();
    }

    private void FetchCandidates()
    {
        Lock();
        // Name and figure are cleared at once, so the former candidate isn't taken for one of the
        // new set during the wait.
        nameLabel.Text = "";
        headAvatarView.Reset();
        headAvatarView.PrepareLoadingIcon();
        TutorialModel.HeadAvatarCandidates(gender).AddTo(this).Done(found =>
        {
            candidates = new CandidateList(found);
            StartRoutine(ShowCandidate());

            // The others are there when the player asks for them.
            Array.ForEach(found, static other => AtlasManager.Instance.Fetch(other, FigurePrint.Card));
        });
    }

    private IEnumerator ShowCandidate()
    {
        Lock();
        var candidate = candidates!.Current;
        nameLabel.Text = candidate.name;
        headAvatarView.Load(candidate);
        headAvatarView.Flip = true;

        // A candidate that can't be drawn can be passed over.
        for (var waited = 0f; !headAvatarView.IsReady && waited < longestWait; waited += FrameClock.RealDelta)
        {
            yield return null;
        }

        Unlock();
    }

    private void Lock() => SetLocked(true);

    private void Unlock() => SetLocked(false);

    private void SetLocked(bool locked)
    {
        cancelButton.Enabled = okButton.Enabled = !locked;
        // Only the alpha changes, to half while locked; the label keeps its own colour.
        cancelLabel.Color = cancelLabel.Color with { A = locked ? 0.5f : 1 };
        if (locked)
        {
            UIManager.Instance.Lock(UIManager.LockType.Transparent, true);
        }
        else
        {
            UIManager.Instance.Unlock();
        }
    }

    /// <summary>The candidates of one answer.</summary>
    public sealed class CandidateList(AvatarModel[] models)
    {
        /// <summary>
        /// Sent to the server as the player's choice, so the array must stay in the order in which
        /// it was received.
        /// </summary>
        public int index { get; private set; }

        /// <summary>
        /// Must not be read after Next has returned false, as the index then lies past the end.
        /// NextCandidateHead fetches a new list in that case.
        /// </summary>
        public AvatarModel Current => models[index];

        /// <summary>False when there was none left.</summary>
        public bool Next() => ++index < models.Length;
    }
}
