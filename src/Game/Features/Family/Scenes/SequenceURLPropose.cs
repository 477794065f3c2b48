using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Shows an avatar that has come by a link and would like to marry, as soon as the player is free in the own town.</summary>
public class SequenceURLPropose : SequenceBase
{
    /// <summary>Outlives scenes; a newer link takes its place. Null when no link waits.</summary>
    public static string? avatarCode { get; private set; }

    public static void SetAvatarCode(string? code)
    {
        avatarCode = code;
        if (code is null)
        {
            GameController.HideURLProposeIcon();
        }
        else
        {
            GameController.ShowURLProposeIcon();
        }
    }

    public static void CheckAndGenerate()
    {
        if (avatarCode is not null && SequenceURLInvitation.IsPlayerFree)
        {
            SequenceManager.Instance.Generate<SequenceURLPropose>();
            SequenceManager.Instance.StartSequence();
        }
    }

    protected override IEnumerator Flow()
    {
        if (avatarCode is not { } code)
        {
            yield break;
        }

        SetAvatarCode(null);
        var search = Api.AvatarSearchApi.CodeSearch(code).WithLock().AddTo(this);
        AvatarModel? avatar = null;
        yield return Await(done => search.Done(found => avatar = found).Done(_ => done()).Fail(_ => done()));
        if (!search.IsResolved)
        {
            yield break;
        }

        const string message = "MarriageURLEvent.Confirm.Message";
        if (ObjectionTo(avatar) is { } reason)
        {
            yield return Await(done => ShowInvalidWindow(Localization.Get($"{message}.{reason}")).OnDisappeared = done);
            yield break;
        }

        yield return Await(done => AvatarConfirmWindow.GenerateOK(Localization.Get(message), avatar!).OnDisappeared = done);
        yield return Await(done =>
        {
            var window = AvatarWindow.Present(view => view.InitializeForURLProposal(avatar!));
            (window.ConfirmClose, window.OnDisappeared) = (true, done);
        });
    }

    private static AvatarConfirmWindow ShowInvalidWindow(string message) => AvatarConfirmWindow.GenerateOKAsButler(message);

    /// <summary>An avatar that has left to marry doesn't belong to the player any more.</summary>
    private static string? ObjectionTo(AvatarModel? avatar) =>
        avatar is null ? "InvalidURL" : avatar.userId == Game.User.Id ? "MyAvatar" : avatar.IsMarried ? "Married" : avatar.retired ? "Retired" : avatar.CanMarry ? null : "CannotMarry";
}
