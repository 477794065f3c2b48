using Api;
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The search for another player. A pair is formed only when each has chosen the other.</summary>
public abstract class LocationMatchingUserSelectModel(UserModel user, SailsIO sails) : LocationMatchingModel(user, new SocketEventHandler(sails, user.Id))
{
    private static readonly TimeSpan searchInterval = TimeSpan.FromSeconds(2);

    /// <summary>Asks again and again, and resolves as soon as anybody is found.</summary>
    public abstract Promise<List<LocationMatchingUserModel>> Start(GeoLocation location);

    /// <summary>Rejected, with words for the player, when the other has gone or has chosen another player. The search is over then.</summary>
    public abstract Promise<LocationMatchingAvatarSelectModel> Choose(LocationMatchingUserModel matcher);

    public Promise<Unit> Cancel()
    {
        Dispose();
        if (room.IsConnected)
        {
            return room.Leave();
        }

        room.Dispose();
        return UnitPromise.Resolved;
    }

    public Observable<Unit> RoomClosedAsObservable() => room.ClosedAsObservable();

    public override void Dispose()
    {
        base.Dispose();
        LocationMatchingApi.Delete();
    }

    protected Promise<List<LocationMatchingUserModel>> Search(Func<Promise<List<LocationMatchingUserModel>>> ask)
    {
        var found = new Deferred<List<LocationMatchingUserModel>>();
        Ask();
        return found;

        void Ask() => ask().AddTo(disposables).Done(matchers =>
        {
            if (matchers.Count > 0)
            {
                found.Resolve(matchers);
            }
            else
            {
                disposables.Add(Observable.Timer(searchInterval).Subscribe(_ => Ask()));
            }
        });
    }

    /// <summary>The room is locked: with the two in it, or else in vain.</summary>
    protected void Pair(LocationMatchingUserModel matcher, bool areBothIn, string failure, Deferred<LocationMatchingAvatarSelectModel> choice)
    {
        if (!areBothIn)
        {
            Fail(failure, choice);
            return;
        }

        matcher.CheckMarriageWith(user).AddTo(disposables).Done(_ =>
        {
            if (!room.IsConnected)
            {
                Fail("LocationMatching.Error.NoUser", choice);
                return;
            }

            var next = new LocationMatchingAvatarSelectModel(matcher, this);
            Dispose();
            choice.Resolve(next);
        });
    }

    protected void Fail(string text, Deferred<LocationMatchingAvatarSelectModel> choice)
    {
        Cancel();
        choice.Reject(new InvalidOperationException(Localization.Get(text)));
    }
}

/// <summary>For the player who gives an avatar away, and comes into the other's room.</summary>
public class LocationMatchingUserSelectAsSenderModel(UserModel user, SailsIO sails) : LocationMatchingUserSelectModel(user, sails)
{
    public override Promise<List<LocationMatchingUserModel>> Start(GeoLocation location) => Search(() => LocationMatchingApi.FindUpdateAsSender(location));

    public override Promise<LocationMatchingAvatarSelectModel> Choose(LocationMatchingUserModel matcher)
    {
        var choice = new Deferred<LocationMatchingAvatarSelectModel>();
        var locking = room.LockedAsObservable().PromiseOnNext().AddTo(disposables);
        room.Join(matcher.RoomId!.Value)
            .Fail(_ => Fail("LocationMatching.Error.NoUser", choice))
            .Done(_ => locking.Done(locked => Pair(matcher, locked.userIds?.Contains(user.Id) == true, "LocationMatching.Error.Mismatch", choice)));
        return choice;
    }
}

/// <summary>For the player who takes an avatar in: opens a room, and locks it when the chosen player is in it.</summary>
public class LocationMatchingUserSelectAsReceiverModel(UserModel user, SailsIO sails) : LocationMatchingUserSelectModel(user, sails)
{
    public override Promise<List<LocationMatchingUserModel>> Start(GeoLocation location) =>
        room.Create().Then(_ => Search(() => LocationMatchingApi.FindUpdateAsReceiver(room.Id, location)));

    public override Promise<LocationMatchingAvatarSelectModel> Choose(LocationMatchingUserModel matcher)
    {
        var choice = new Deferred<LocationMatchingAvatarSelectModel>();
        var arrival = room.UserIds.Contains(matcher.UserId)
            ? UnitPromise.Resolved
            : room.JoinedAsObservable().Where(joined => joined.senderId == matcher.UserId).PromiseOnNext().AddTo(disposables).AsUnit();
        arrival.Done(_ =>
        {
            LocationMatchingApi.Delete();
            room.Lock([user.Id, matcher.UserId]).Done(locked => Pair(matcher, locked.userIds?.Contains(matcher.UserId) == true, "LocationMatching.Error.NoUser", choice));
        });
        return choice;
    }
}
