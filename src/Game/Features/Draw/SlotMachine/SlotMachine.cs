using System.Collections;
using Marrowby.Engine;
using Categories = Marrowby.SupplementalTutorialModel.Categories;

namespace Marrowby;

/// <summary>The slot machine on the pier. It is there when the town was built during its event.</summary>
public class SlotMachine : FairStall, ILayoutBehaviour
{
    [Authored("Calls a player to whom it hasn't been explained.")]
    private SceneObject tutorialIcon = null!;

    [Authored("Glitters until this round's machine has been opened.")]
    private SceneObject shiningEffect = null!;

    [Authored]
    private Animator childAnimator = null!;

    private bool isHide = true;
    private SlotMachineWindow? slotMachineWindow;

    /// <summary>Null until the server has told.</summary>
    public SlotMachineModel? Model { get; private set; }

    public void StartLayoutEdit() => SetHidden(true);

    public void EndLayoutEdit() => SetHidden(false);

    public void UpdateShine()
    {
        tutorialIcon.SetActive(!isHide && IsShine());
        shiningEffect.SetActive(!isHide && MayCall && !SlotMachineStorage.IsSlotMachineChecked());
    }

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (!isHome)
        {
            return;
        }

        if (Model is null)
        {
            NoticeFieldMessage(Localization.Get("Facility.DataLoading"));
        }
        else if (!EvtSlotMachine.IsActive || Model.Evt is null)
        {
            NoticeFieldMessage(Localization.Get("SlotMachine.FieldMessage.ClosedRoulette"));
            shiningEffect.SetActive(false);
        }
        else
        {
            TutorialManager.Instance.Insert(Categories.SlotMachine, () => OpenWindow(Model), extraTerm: true);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!EvtSlotMachine.IsActive)
        {
            Object.SetActive(false);
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        if (SceneContext.IsHome)
        {
            StartRoutine(LoadModel());
        }
    }

    private static bool IsShine() => MayCall && IsUnexplained(Categories.SlotMachine);

    private void SetHidden(bool isHidden)
    {
        if (Object.IsActiveSelf)
        {
            isHide = isHidden;
            UpdateShine();
            childAnimator.Play(isHidden ? "SlotStop" : "SlotIdle");
        }
    }

    private IEnumerator LoadModel()
    {
        while (IngameController.Instance?.Loaded != true || isHide)
        {
            yield return null;
        }

        SlotMachineModel.Current().AddTo(this).Done(model =>
        {
            Model = model;
            UpdateShine();
        });
    }

    private void OpenWindow(SlotMachineModel model)
    {
        if (slotMachineWindow.IsAlive())
        {
            return;
        }

        model.UpdatePrize(Game.User.Items);
        slotMachineWindow = UIManager.Instance.PresentUI<SlotMachineWindow>();
        slotMachineWindow.Initialize(model);
        SlotMachineStorage.CheckSlotMachine();
        UpdateShine();
    }
}
