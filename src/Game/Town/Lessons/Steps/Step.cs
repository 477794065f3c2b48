/*
 * Gives read access to one step's record and puts its popup and its butler on the screen.
 * StepGroup forwards to the first step of a group, which therefore presents the words of the whole
 * group and alone holds the field butler and his talk popup. ShowFieldButler fills those two
 * fields, and HideFieldButler, which TutorialManager calls when the group is completed, empties
 * them again.
 */
using System.Numerics;
using Marrowby;
using Marrowby.Engine;

namespace Tutorial;

/// <summary>One step, and what it has brought onto the screen.</summary>
public sealed class Step(Data.Step data)
{
    /// <summary>Where the butler's words come from.</summary>
    private static readonly Vector3 mouth = new(12, 88, 0);

    private readonly Data.Step data = data;
    private AvatarControl? tutorialButler;
    private AvatarTalkPopup? talkPopup;

    public Popup Popup => data.popup;

    public Target Target => data.target;

    public FieldButler FieldButler => data.fieldButler;

    public Vector2 CameraOffset => data.cameraOffset;

    public Indicator.LabelType LabelType => data.labelType;

    public float CameraFixZoomSize => data.cameraFixZoomSize;

    public string Topic => data.topic;

    public string EventTag => data.eventTag;

    public bool IsShowPopup => data.showPopup;

    public bool IsUnlockTarget => data.unlockTarget;

    public bool IsShowFieldButler => data.showFieldButler;

    public bool IsNextOnComplete => data.nextOnComplete;

    public bool IsShowIndicator => data.showIndicator;

    public bool CameraFocusForce => data.cameraFocusForce;

    public bool CameraFixZoom => data.cameraFixZoom;

    /// <summary>
    /// Without a target, TutorialManager leaves the camera where it is and shows neither hand nor
    /// field butler, even if the record asks for them.
    /// </summary>
    public bool IsIngameRequired => Target.type != Target.Type.None;

    public bool IsShopUseable => EventTag is "BuyChicken" or "BuyBakery" or "BuyFeedMill";

    /// <summary>This step alone; the butler stands still.</summary>
    public void ShowPopup()
    {
        if (Popup.type != Popup.Type.Butler)
        {
            Debug.Log(Popup.asset);
        }

        Present([Popup.description], null);
    }

    /// <summary>
    /// Only the butler's window takes the lists, and it reads both at the same position: three
    /// messages need three movements, or null to let him stand still. The first message is read at
    /// once, so the list must not be empty. The other windows take description and asset from this
    /// step alone.
    /// </summary>
    internal void Present(List<string> messages, List<string>? animationTypes)
    {
        switch (Popup.type)
        {
            case Popup.Type.Butler:
                UIManager.Instance.PresentUI<ButlerMessageWindow>(window => window.Initialize(messages, animationTypes));
                break;
            case Popup.Type.Animation:
                UIManager.Instance.PresentUI<TutorialAnimationWindow>(
                    window => window.Initialize(Popup.description, SharedDB.Find<TutorialAssetDB>()?.FindAnimation(Popup.asset)));
                break;
            case Popup.Type.Slidable:
                UIManager.Instance.PresentUI<SlidableWindow>(
                    window => window.Initialize(Popup.description, SharedDB.Find<TutorialAssetDB>()?.FindSlide(Popup.asset) ?? []));
                break;
        }
    }

    /// <summary>The butler comes to stand at the target, and speaks the lines of the step.</summary>
    public void ShowFieldButler()
    {
        // A second call while he stands there would otherwise overwrite the only reference by
        // which the first butler is removed.
        if (tutorialButler.IsAlive())
        {
            return;
        }

        tutorialButler = AvatarManager.NpcAvatars.GenerateMockup(DummyType.Butler);
        FarmRoot.Instance.Put(tutorialButler);
        tutorialButler.Object.Position = FieldButler.GetPosition(Target);
        tutorialButler.UpdateOrders();
        talkPopup = UIManager.Instance.GenerateUI<AvatarTalkPopup>();
        talkPopup.Initialize(tutorialButler, FieldButler.message, mouth, isResizeFreely: false);
        talkPopup.Open();
        if (FieldButler.position == Tutorial.FieldButler.ButlerPostion.Left)
        {
            talkPopup.Reverse();
            tutorialButler.SetBack();
        }
    }

    public void HideFieldButler()
    {
        // This runs for each completed group, so both fields may be null because no butler was
        // shown.
        talkPopup.Alive()?.Close();
        if (tutorialButler.IsAlive())
        {
            AvatarManager.Avatars.DestroyControl(tutorialButler);
        }

        (talkPopup, tutorialButler) = (null, null);
    }
}
