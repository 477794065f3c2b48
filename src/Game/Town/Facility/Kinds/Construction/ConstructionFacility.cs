using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// The site of something that isn't built yet. The player sends builders; when their work is done it stands there wrapped like a
/// present until the player opens it.
/// </summary>
public partial class ConstructionFacility : FacilityBase
{
    /// <summary>Builders with more power than this are proud of it, and those with less than the other can't do it.</summary>
    private const int skillfulPower = 150, usualPower = 100;

    [Authored("Heard when more builders are asked for; empty: nothing."), Names(NamesAttribute.Sound)]
    private string addButtonTapSe = "se_common_open";

    private ConstructingView? view;
    private AvatarSelectWindow? avatarSelectWindow;
    private bool isMovable = true;
    private bool isOpened;
    private int maxWorkerNum = -1;

    /// <summary>The longer the shorter side of the site, the more builders find room.</summary>
    public int MaxWorkerNumber
    {
        get
        {
            if (maxWorkerNum < 0 && MstData is { } mst)
            {
                maxWorkerNum = Math.Min(mst.SizeU, mst.SizeV);
            }

            return Math.Max(0, maxWorkerNum);
        }
    }

    /// <summary>While builders are at work, only a bubble tells how long they need.</summary>
    protected override bool OpensWindow => Model.ConstructionStatus != FacilityModel.Construction.Status.Constructing;

    public override bool IsMovable() => isMovable && base.IsMovable();

    /// <summary>Always false, so that builders never get tired: each house is another one.</summary>
    public override bool HasStyleOfMannerism() => false;

    public override void OnTap(bool isHome)
    {
        if (!isHome)
        {
            base.OnTap(isHome);
            return;
        }

        if (Model.IsConnectingCompleteBuilders)
        {
            return;
        }

        var canBuild = Model.CanBuild(Game.User);
        if (!canBuild && (Category == FacilityCategory.Workshop || MstData!.IsExploration))
        {
            NoticeFieldMessage(FacilityDecorator.LockedMessage(Model)!);
            PlayTapAnimation();
            return;
        }

        if (canBuild && MstData!.Construction is { WorkLoad: < 1 })
        {
            Activate();
            return;
        }

        switch (Model.ConstructionStatus)
        {
            case FacilityModel.Construction.Status.Completed:
                isMovable = true;
                Activate();
                return;
            case FacilityModel.Construction.Status.Constructing:
                OpenConstructingView();
                break;
            default:
                OpenAvatarMenu();
                break;
        }

        base.OnTap(isHome);
    }

    /// <summary>Asks the player for builders, unless no avatar is free or there is no room for more.</summary>
    public void OpenAvatarMenu()
    {
        var avatars = AvatarManager.Instance.Workers.FindAll(CanBuild);
        if (avatars.Count == 0)
        {
            NoticeFieldMessage(Localization.Get("DoesNotHaveAnyWorkableAvatar"));
        }
        else if (AvatarControls.Count >= MaxWorkerNumber)
        {
            NoticeFieldMessage(Localization.Get("ConstructingView.AddButtonTapMessaage"));
        }
        else if (!avatarSelectWindow.IsAlive())
        {
            SetAvatarSelectWindow(avatars);
        }
    }

    public void OpenConstructingView()
    {
        if (view.IsAlive() || counter is null)
        {
            return;
        }

        view = UIManager.Instance.PresentUI<ConstructingView>();
        view.onAddButtonTap = OnAddButtopnTap;
        ShowWork(view);
    }

    public void OnAddButtopnTap() => OpenAvatarMenu();

    /// <summary>
    /// The strongest first; how they stand there tells what they are good for. The window isn't told the facility, so that nobody refuses to
    /// build a second bakery for having baked too often in the first.
    /// </summary>
    public void SetAvatarSelectWindow(List<AvatarModel> avatars)
    {
        if (AvatarControls.Count > 0 && addButtonTapSe.Length > 0)
        {
            SoundManager.Instance.PlaySound(addButtonTapSe);
        }

        avatars.Sort((one, other) => other.ability.ConstrucitonPower(MstData!).CompareTo(one.ability.ConstrucitonPower(MstData!)));
        avatarSelectWindow = UIManager.Instance.PresentUI<AvatarSelectWindow>(window =>
        {
            window.ReceiveSettings(
                string.Format(Localization.Get("ConstructionFacility.AvatarSelectWindow.Title"), MstData!.Name),
                AvatarSelectWindow.DisplayNumType.None, avatars, null, MaxWorkerNumber - AvatarControls.Count);
            window.SetAnimationDictinary(CreateAnimationDictionary(avatars));
            window.SetMaxAvatar(MaxWorkerNumber);
            window.onDecide = OnAddAvatarDecide;
        });
    }

    public Dictionary<AvatarModel, AnimationRequest> CreateAnimationDictionary(List<AvatarModel> avatars) =>
        avatars.ToDictionary(static avatar => avatar, avatar => (int)avatar.ability.ConstrucitonPower(MstData!) switch
        {
            >= skillfulPower => AnimationRequest.Avatar.Skillful(""),
            >= usualPower => AnimationRequest.Idle(),
            _ => AnimationRequest.Avatar.Unskillful(""),
        });

    /// <summary>They set out one after the other. Somebody may have grown too old while the player chose.</summary>
    public void OnAddAvatarDecide(List<AvatarModel> avatars)
    {
        if (Model.IsBuildEnded)
        {
            ConfirmWindow.GenerateOK(Localization.Get("ConstructionFacility.AvatarSelectWindow.AlreadyBuildedMessage"));
            return;
        }

        var able = avatars.FindAll(CanBuild);
        if (able.Count == 0)
        {
            NoticeFieldMessage(Localization.Get("ConstructionFacility.AvatarSelectWindow.TooOld"));
            return;
        }

        var delay = 0f;
        foreach (var builder in Model.CreateBuilders(able))
        {
            avatarModels.Add(builder.Avatar!);
            LinkAvatar(builder.Avatar, restore: false, constructAnime, delay);
            delay += defaultAvatarDelaySeconds;
            if (!builder.IsEnd)
            {
                workingBuilders.Add(builder);
            }
        }

        StartBuild();
        TutorialManager.Instance.CompleteOneStep();
    }

    /// <summary>Opens what is built: the site gives its place to the real thing. The first one waits for the butler's word.</summary>
    public void Activate()
    {
        if (counter?.IsCompleted() == false || (TutorialManager.InTutorial && TutorialManager.EventTag != "ActivateBakery"))
        {
            return;
        }

        if (Object.GetComponent<TouchShape>() is { } shape)
        {
            shape.Enabled = false;
        }

        isOpened = true;
        Model.Activate();
        IngameController.AddRankPoint(FacilityModel.activateRankPoint, IconLauncher.WorldToUIPoint(Object), IconLauncher.Type.Homing, isSupportActive: true);
        FacilityManager.Instance.ChangeFacility(this);
        if (Category == FacilityCategory.Workshop)
        {
            IngameController.Instance!.PlayCostumeShipArrivingFirst();
            IngameController.PanelMission?.UpdatePanelMission(PanelMissionCategory.ConstructApparel);
        }

        TutorialManager.Instance.CompleteOneStep();
    }

    public override void CloseAllRetainUI()
    {
        base.CloseAllRetainUI();
        CloseView();
    }

    private static bool CanBuild(AvatarModel avatar) => avatar is { CanConstruct: true, IsAvailable: true };

    /// <summary>Tells how far those are who build now, and when they will be done.</summary>
    private void ShowWork(ConstructingView view)
    {
        view.Initialize(Model, counter!, Object, isCannotAvatar: AvatarControls.Count >= MaxWorkerNumber, ChopTime);
        view.SetOffset(ToolTipPosition());
    }

    private void CloseView()
    {
        if (view.IsAlive())
        {
            view.Close(animation: true);
        }
    }
}
