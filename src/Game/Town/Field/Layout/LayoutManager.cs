using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>
/// The player's saved arrangements of the town, and the editing of one: the field shows the plan instead of the town, and every
/// change goes into a backup until the plan is saved. Only the own town has this manager.
/// </summary>
public partial class LayoutManager : Component
{
    [Authored("Takes the pictures of layouts.")]
    private Camera captureCamera = null!;

    private readonly LayoutLocalDataController localDataController = new();

    /// <summary>Puts down whatever the player carries.</summary>
    public Action? onTapPanelUI;

    /// <summary>The field is about to show the plan.</summary>
    public event Action<LayoutModel>? OnLayoutEditStart;

    /// <summary>The field shows the town again.</summary>
    public event Action<LayoutModel>? OnLayoutEditEnd;

    /// <summary>All places that the player owns, by their numbers; null until they are loaded.</summary>
    public List<LayoutModel>? Layouts { get; private set; }

    /// <summary>The plan that is being edited, until the last step out of it; null while the town is played in.</summary>
    public LayoutModel? EditTarget { get; private set; }

    /// <summary>A touch puts things back into store.</summary>
    public bool EditOneTouch { get; private set; }

    /// <summary>Any touch means the facility itself, not what lies or grows on it.</summary>
    public bool IsPuttingBack => EditTarget is not null && EditOneTouch;

    public LayoutThumbnail Thumbnail { get; private set; } = null!;

    /// <summary>Places that the player owns.</summary>
    public int AvailableCount { get; private set; }

    /// <summary>The most places that a player can own.</summary>
    public int MaxCount { get; private set; }

    public bool IsReady => Layouts is not null;

    public bool ExistLocalData => localDataController.ExistLocalData;

    /// <summary>Saving the plan changes the town.</summary>
    public bool IsEditActiveLayout => EditTarget is { } plan && (plan.Active || !Layouts!.Exists(static layout => layout.Active));

    private static PanelLayoutEdit? Tools => IngameController.IngamePanel?.LayoutEdit;

    public void Initialize()
    {
        Thumbnail = new LayoutThumbnail(captureCamera);
        RefreshAvailableCount();
        MaxCount = Game.Mst.LayoutSettings.Count;
    }

    public Promise<List<LayoutModel>> LoadLayouts()
    {
        Layouts = null;
        return LayoutModel.Index().AddTo(this).Done(saved =>
        {
            saved.AddRange([.. Enumerable.Range(1, AvailableCount).Except(saved.Select(static layout => layout.LayoutNumber)).Select(static number => new LayoutModel(number))]);
            Layouts = saved;
            SortLayouts();
        });
    }

    // ---- Into the editing

    /// <summary>Resolves when the field shows the plan. Fails with <see cref="CancelException"/> when weeds were in its way.</summary>
    public Promise<Unit> StartEdit(int layoutNumber)
    {
        var layout = Fetch(layoutNumber, "編集対象がありません");
        return layout.Detail().WithLock().AddTo(this).Then(_ => SetupEdit(layout, restart: false));
    }

    /// <summary>Goes on with the backup. Fails with <see cref="LayoutLocalDataController.BrokenException"/> when it is of no use.</summary>
    public Promise<Unit> RestartEdit() => LoadLocalData().Then(layout => SetupEdit(layout, restart: true));

    public Promise<LayoutModel> LoadLocalData()
    {
        if (localDataController.Load() is not { } kept || Find(kept.LayoutNumber) is not { } saved)
        {
            return Promises.Rejected<LayoutModel>(new LayoutLocalDataController.BrokenException());
        }

        return kept.ReBuild(saved).WithLock().AddTo(this).Select(_ =>
        {
            Layouts!.Remove(saved);
            Layouts.Add(kept);
            SortLayouts();
            return kept;
        });
    }

    /// <summary>
    /// Asks about the weeds first. Until that is settled the town is still played in, because work that ends meanwhile has to be told to
    /// the server.
    /// </summary>
    public Promise<Unit> SetupEdit(LayoutModel editTarget, bool restart)
    {
        return RemoveWeeds(editTarget)
            .Then(_ =>
            {
                EditTarget = editTarget;
                Tools?.SetInterruptButton(restart && editTarget.Active);
                OnLayoutEditStart?.Invoke(editTarget);
                return FarmRoot.Instance.SwitchLayoutEdit(editTarget).WithLock(UIManager.LockType.Normal);
            })
            .AddTo(this)
            .Done(static _ => IngameController.Instance!.SuspendObserve())
            .Fail(_ =>
            {
                editTarget.ForceInactiveIfDummy();
                EditTarget = null;
            });
    }

    // ---- Editing

    public void UpdatePosition(int facilityId, int mstFacilityId, int u, int v, FacilityModel.Direction direction)
    {
        EditTarget!.UpdatePosition(facilityId, mstFacilityId, u, v, direction);
        OnChanged(mstFacilityId);
    }

    /// <summary>Notes where a facility stands now.</summary>
    public void UpdatePosition(FacilityBase facility)
    {
        var point = facility.GetGridPoint();
        UpdatePosition(facility.Model.id!.Value, facility.Model.mstFacilityId, point.u, point.v, facility.Direction);
    }

    /// <summary>Notes where several stand now, with one backup for all, because each waits for the disk.</summary>
    public void UpdatePositions(List<FacilityBase> facilities)
    {
        if (facilities.Count == 0)
        {
            return;
        }

        isBackupWaiting = true;
        facilities.ForEach(UpdatePosition);
        isBackupWaiting = false;
        SaveLocalData();
    }

    public void UpdateStock(int facilityId, int mstFacilityId)
    {
        EditTarget!.UpdateStock(facilityId, mstFacilityId);
        OnChanged(mstFacilityId);
    }

    /// <summary>When the disk refuses, the player is told, and can still save the plan itself.</summary>
    public void SaveLocalData()
    {
        try
        {
            localDataController.Save(EditTarget!);
            Tools?.SetInterruptButton(EditTarget!.Active);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogWarning(e.Message);
            Tools?.SetInterruptButton(false);
            PopupMessageNotifier.Instance.NoticeMessageOnUI(Localization.Get("Layout.Backup.Failed"), default, AwakeSeType.SeType.Normal);
        }
    }

    public void RemoveLocalData()
    {
        localDataController.Remove();
        Tools?.SetInterruptButton(false);
    }

    public void ToggleEditOneTouch()
    {
        onTapPanelUI?.Invoke();
        EditOneTouch = !EditOneTouch;
    }

    // ---- Saving

    /// <summary>Fails with <see cref="CancelException"/> when the player cancels, or with a message for the player.</summary>
    public Promise<Unit> ConfirmSaveLayout()
    {
        onTapPanelUI?.Invoke();
        return Demand("保存対象がいません").NeedPut && IsEditActiveLayout
            ? Promises.Rejected<Unit>(new InvalidOperationException(Localization.Get("Layout.Save.Reject.NotActivatable")))
            : Ask(ConfirmWindow.GenerateYesNo(Localization.Get("Layout.Confirm.Save")));
    }

    public Promise<Unit> SaveLayoutEdit()
    {
        var plan = Demand("保存対象がありません");
        if (plan.ExistsPosition(static position => position is { u: 0, v: 0 }))
        {
            GameController.RecordLog("LayoutZeroPosition", "UV 0,0 Error.\n" + Environment.StackTrace);
            Debug.LogWarning("UV 0,0");
        }

        return plan.Save().AddTo(this).Done(_ =>
        {
            Thumbnail.Save(plan.LayoutNumber, IngameCamera.Instance.Object.Position);
            RemoveLocalData();
        });
    }

    // ---- Out of the editing

    /// <summary>Fails with <see cref="CancelException"/> when the player stays.</summary>
    public Promise<Unit> ConfirmEndEdit()
    {
        onTapPanelUI?.Invoke();
        return Demand("確認対象がいません").IsModified || ExistLocalData
            ? Ask(AvatarConfirmWindow.GenerateYesNoAsButler(Localization.Get("Layout.Confirm.Edit.NotSaved"))).Done(_ => RemoveLocalData())
            : Ask(AttentionConfirmWindow.GenerateYesNo(
                Localization.Get("Layout.Confirm.Edit.Saved"), Localization.Get("Layout.Confirm.Edit.Attention"), "AttentionSmallConfirmWindow"));
    }

    /// <summary>Ends the editing and keeps the backup, so that the player can go on later.</summary>
    public Promise<Unit> InterruptEndEdit()
    {
        Demand("確認対象がいません");
        SaveLocalData();
        onTapPanelUI?.Invoke();
        return Ask(AvatarConfirmWindow.GenerateYesNoAsButler(Localization.Get("Layout.Confirm.Save.LocalData")));
    }

    /// <summary>Shows the town as the server has it, and resolves with the plan that was edited. After a failure the editing goes on.</summary>
    public Promise<LayoutModel> EndEdit()
    {
        var plan = Demand("編集対象がいません");
        var town = IngameController.Instance!;
        EditOneTouch = false;
        plan.ForceInactiveIfDummy();
        return FacilityModel.StoredAndOnTerritory()
            .Then(Game.User.Overwrite)
            .Then(_ => town.ReloadShoppingCart())
            .Then(static _ => FarmRoot.Instance.SwitchUserData(Game.User))
            .WithLock(UIManager.LockType.Normal)
            .AddTo(this)
            .Select(_ =>
            {
                town.ResumeObserve();
                plan.ClearDetail();
                EditTarget = null;
                OnLayoutEditEnd?.Invoke(plan);
                IngameController.RefreshShop();
                return plan;
            });
    }

    /// <summary>Every way of closing the question other than agreeing counts as no.</summary>
    private static Promise<Unit> Ask(ConfirmWindow question)
    {
        var answer = new Deferred<Unit>();
        question.onOK = _ => answer.Resolve(Unit.Default);
        question.OnDisappearing += () =>
        {
            if (!question.IsOK)
            {
                answer.Reject(new CancelException());
            }
        };
        return answer;
    }

    private void OnChanged(int mstFacilityId)
    {
        if (Game.User.StoredFacilities.Find(stored => stored.mstFacilityId == mstFacilityId) is { } entry)
        {
            entry.updatedAt = GameTime.Now;
        }

        if (!isBackupWaiting)
        {
            SaveLocalData();
        }
    }

    private void SortLayouts() => Layouts!.Sort(static (a, b) => a.LayoutNumber.CompareTo(b.LayoutNumber));

    private LayoutModel? Find(int layoutNumber) => Layouts?.Find(layout => layout.LayoutNumber == layoutNumber);

    private LayoutModel Fetch(int layoutNumber, string complaint) => Find(layoutNumber) ?? throw new InvalidOperationException(complaint);

    private LayoutModel Demand(string complaint) => EditTarget ?? throw new InvalidOperationException(complaint);

    /// <summary>The player has declined. Callers show no message for it.</summary>
    public class CancelException : Exception;

    /// <summary>A town can't do without something that has no place in the layout.</summary>
    public class NotActivatableException : Exception;
}
