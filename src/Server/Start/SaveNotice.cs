namespace Marrowby.Server;

/// <summary>Tells every player once, at the load of the town, that the save was found damaged or gone, or another one beside it.</summary>
internal sealed class SaveNotice(Loss loss, Texts texts)
{
    private readonly Dictionary<int, string> told = [];

    /// <summary>
    /// Refuses the player's first load with the notice; the client shows it and begins anew. The refusal is repeated when its
    /// answer was lost and the client asks again.
    /// </summary>
    public void Tell(Call call)
    {
        var message = loss switch
        {
            Loss.Gone => texts["Server.SaveGone"],
            Loss.Part => texts["Server.SavePart"],
            Loss.All => texts["Server.SaveSetAside"],
            Loss.Other => texts["Server.SaveOther"],
            _ => null,
        };
        if (message is not null && !call.IsRehearsal && (!told.TryGetValue(call.Home.Id, out var request) || request == call.RequestId))
        {
            told[call.Home.Id] = call.RequestId;
            throw new Refusal(Refusal.Notice, message);
        }
    }
}
