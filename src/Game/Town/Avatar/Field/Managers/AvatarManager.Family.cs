using Marrowby.Engine;
using R3;

namespace Marrowby;

// How the family changes before the player's eyes: each event has a cut-in, and what it tells happens behind it.
public partial class AvatarManager
{
    private readonly Subject<AvatarModel> onSpouseHandoffStream = new();
    private readonly Subject<AvatarModel> onDeleteStream = new();

    /// <summary>An avatar has married into the family, and a butler goes on with its work elsewhere in the town.</summary>
    public Observable<AvatarModel> OnSpouseHandoffObservable => onSpouseHandoffStream;

    /// <summary>An avatar leaves the family for good.</summary>
    public Observable<AvatarModel> OnDeleteObservable => onDeleteStream;

    /// <summary>The avatar's figure; without one it comes into the town and bows before the church.</summary>
    public AvatarControl JoinAvatarControl(AvatarModel model)
    {
        if (avatarControlManager.FindByID(model.id) is { } known)
        {
            return known;
        }

        var control = avatarControlManager.GenerateControl(model);
        control.JoinFarm();
        return control;
    }

    /// <summary>Takes an avatar out of the family. Its figure stays.</summary>
    public void DeleteAvatarModel(AvatarModel model)
    {
        onDeleteStream.OnNext(model);
        SimpleMessageNotifier.Instance.Delete(SimpleMessageNotifier.Entry.Category.Avatar, model.id!.Value);
        model.DestroyRecord();
        NpcSpouseScheduler.Remove(model);
        workCollection.Remove(model);
        unworkCollection.Remove(model);
        unbornCollection.Remove(model);
        Game.User.Avatars.Remove(model);
        LocalNotificationManager.CancelNotification(model.id!.Value);
    }

    public void DeleteAvatarModelAndControl(AvatarModel? model)
    {
        if (model is null)
        {
            return;
        }

        DeleteAvatarModel(model);
        avatarControlManager.DestroyControl(avatarControlManager.FindByID(model.id));
    }

    /// <summary>An avatar of the family leaves to marry.</summary>
    public void MarryInto(AvatarModel avatar, Action? onFinish)
    {
        var needHandoff = NeedHandoff(avatar);
        Present("CutinMarry", CutinType.Marry, avatar, null, () => AfterCutin(needHandoff, onFinish));
        Leave(avatar, needHandoff);
    }

    /// <summary>An avatar marries into the family.</summary>
    public void ReceiveSpouse(AvatarModel avatar, AvatarModel spouse, bool needSpouseHandoff, Action? onFinish)
    {
        RegisterNewAvatar(spouse);
        NpcSpouseScheduler.Remove(avatar);
        (avatar.spouseId, avatar.marriageActivity) = (spouse.id, false);
        (spouse.spouseId, spouse.marriageActivity, spouse.userId, spouse.user) = (avatar.id, false, Game.User.Id, null);
        spouse.work.Clear();

        // A student of another town has broken off the studies there.
        spouse.universityDegree = spouse.IsEnrolledInUniversity ? null : spouse.universityDegree;
        if (spouse.origin != AvatarModel.Origin.Gifted && spouse.familyId != Game.User.Id)
        {
            spouse.origin = AvatarModel.Origin.Foreign;
        }

        spouse.ShowedBorn = true;
        AvatarStorage.Update(spouse);
        Present("CutinMarriage", CutinType.Marriage, avatar, spouse, () =>
        {
            JoinAvatarControl(spouse);
            AfterCutin(needHandoff: false, onFinish);
        });
        if (needSpouseHandoff)
        {
            avatarControlManager.Handoff(spouse, handoffId: false);
            onSpouseHandoffStream.OnNext(spouse);
        }
    }

    /// <summary>
    /// An avatar retires. The head of the family stays until an heir has taken over. The callback is told whether a butler
    /// finishes its work.
    /// </summary>
    public void Retire(AvatarModel avatar, bool force, Action<bool>? onFinish)
    {
        var (needHandoff, isLeading) = (NeedHandoff(avatar), avatar.IsHead);
        var window = UIManager.Instance.PresentUI<CutinRetireWindow>("CutinRetire", null);
        window.ReceiveSettings(force, avatar);
        window.OnDisappeared = () =>
        {
            if (isLeading)
            {
                onFinish?.Invoke(needHandoff);
            }
            else
            {
                AfterCutin(needHandoff, () => onFinish?.Invoke(needHandoff));
            }
        };
        if (!isLeading)
        {
            Leave(avatar, needHandoff);
        }
        else if (needHandoff)
        {
            avatarControlManager.Handoff(avatar, handoffId: true);
        }
    }

    /// <summary>The family has a new head, and the old one is gone.</summary>
    public void Inherit(AvatarModel currentHead, AvatarModel newHead, bool needHandoff, bool newAdopted, Action? onFinish)
    {
        Present("CutinInheritance", CutinType.Inheritance, newHead, null, () => AfterCutin(needHandoff, onFinish));
        (newHead.IsHead, newHead.marriageActivity) = (true, false);
        if (needHandoff)
        {
            DeleteAvatarModel(currentHead);
        }
        else
        {
            DeleteAvatarModelAndControl(currentHead);
        }

        // An heir on the way home from work would vanish in the house.
        var figure = avatarControlManager.FindByID(newHead.id);
        FarmRoot.Instance.ChangeFamilyHead(newAdopted ? JoinAvatarControl(newHead)
            : figure is null or { TileObject: null, ModelData.IsBusy: false } ? avatarControlManager.GenerateFamilyHead()
            : figure);
    }

    public void AdoptedChild(AvatarModel child, Action? onFinish)
    {
        RegisterNewAvatar(child);
        Present("CutinAdoptedChild", CutinType.AdoptedChild, child, null, () =>
        {
            JoinAvatarControl(child);
            onFinish?.Invoke();
        });
    }

    /// <summary>A gifted avatar is on the field already.</summary>
    public void AdoptedGifted(AvatarModel gifted, Action? onFinish)
    {
        RegisterNewAvatar(gifted);
        Present("CutinAdoptedChild", CutinType.AdoptedChild, gifted, null, onFinish);
    }

    /// <summary>A gifted avatar leaves. Resolves when the player has been told who finishes its work.</summary>
    public Promise<Unit> ReleaseGiftedAvatar(AvatarModel gifted)
    {
        var (needHandoff, deferred) = (NeedHandoff(gifted), new Deferred<Unit>());
        Leave(gifted, needHandoff);
        AfterCutin(needHandoff, () => deferred.Resolve(Unit.Default));
        return deferred;
    }

    protected override void OnDestroyed()
    {
        onSpouseHandoffStream.Dispose();
        onDeleteStream.Dispose();
    }

    private static CutinAvatarWindow Present(string template, CutinType type, AvatarModel first, AvatarModel? second, Action? onClosed)
    {
        var window = UIManager.Instance.PresentUI<CutinAvatarWindow>(template, null);
        window.Initialize(type, first, second);
        window.OnDisappeared = onClosed;
        return window;
    }

    private static void AfterCutin(bool needHandoff, Action? onFinish)
    {
        if (needHandoff)
        {
            ButlerMessagePopup.Generate(Localization.Get("ButlerMessagePopup.Handoff"), onFinish);
        }
        else
        {
            onFinish?.Invoke();
        }

        IngameController.IngamePanel?.Normal.Status.UpdateAvatarLabel();
    }

    /// <summary>Work is never left undone: a butler takes it over.</summary>
    private void Leave(AvatarModel avatar, bool needHandoff)
    {
        if (needHandoff)
        {
            avatarControlManager.Handoff(avatar, handoffId: true);
            DeleteAvatarModel(avatar);
        }
        else
        {
            DeleteAvatarModelAndControl(avatar);
        }
    }
}
