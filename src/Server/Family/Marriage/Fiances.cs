using System.Text.Json.Nodes;

namespace Marrowby.Server;

/// <summary>
/// For crystals the butler brings people who are better than most by a gift, and who never say no. They wait until the player has decided.
/// </summary>
internal static class Fiances
{
    private const string Path = "/api/avatars/fiance";
    private const int Brought = 4;
    private const int Oldest = 26;

    public static void Map(Routes routes)
    {
        routes.Get(Path, call => call.Home.Books.Courtships.Fiances.Keys.SelectMany(id => Write(call, id)).ToList());
        routes.Patch(Path + "/candidates", Bring);
        routes.Post(Path + "/propose", Propose);
        routes.Delete(Path + "/pass", call =>
        {
            call.Home.Books.Courtships.Fiances.Remove(call.Form.Int("avatar_id"));
            return null;
        });
    }

    private static List<JsonNode> Bring(Call call)
    {
        Absence.Settle(call); // or the next load would make the newcomers younger, too
        var avatar = Seeker(call, one => one.IsFree(call));
        if (!Adoptions.HasBed(call))
        {
            throw Objection(call, "NoBed");
        }

        call.PayCrystals(call.Master.Config.price.fianceCandidates);
        var fiances = new List<Avatar>(Brought);
        while (fiances.Count < Brought)
        {
            fiances.Add(Choose(call, avatar, fiances));
        }

        call.Home.Books.Courtships.Fiances[avatar.Id] = fiances;
        return Write(call, avatar.Id);
    }

    /// <summary>One whose name none of the others has.</summary>
    private static Avatar Choose(Call call, Avatar avatar, List<Avatar> others)
    {
        var isRare = call.Dice.Next(Courtship.OneRareIn) == 0;
        var fiance = Courtship.Strangers(call, avatar, Brought, LifeStages.FamilyAgeMin, Oldest, Courtship.Gift * (isRare ? 2 : 1))
            .First(fiance => !others.Exists(other => other.Name == fiance.Name));
        fiance.Rare = isRare;
        return fiance;
    }

    /// <summary>They are paid for and have waited for the avatar, however old it has grown and however full the house is meanwhile.</summary>
    private static Avatar Propose(Call call)
    {
        var (avatar, name) = (Seeker(call, one => one.IsUntied(call)), call.Form.Required("hash_code"));
        var fiance = call.Home.Books.Courtships.Fiances.GetValueOrDefault(avatar.Id)?.Find(other => other.HashCode == name);
        return Weddings.TakeIn(call, avatar, fiance ?? throw new Refusal($"'{name}' doesn't wait for avatar {avatar.Id}"));
    }

    private static Avatar Seeker(Call call, Predicate<Party> isFree)
    {
        var avatar = call.Home.Avatars.Get(call.Form.Int("avatar_id"));
        var objection = Weddings.IsEngaged(call.Home, avatar) ? "Engaged" : !isFree(Party.Of(call, call.Home, avatar)) ? "Busy" : null;
        return objection is null ? avatar : throw Objection(call, objection);
    }

    private static Refusal Objection(Call call, string reason) => Refusal.Conflict(call.World.Content.Texts[$"Server.Proposal.{reason}"]);

    private static List<JsonNode> Write(Call call, int avatarId) => call.Home.Books.Courtships.Fiances[avatarId].ConvertAll(fiance =>
    {
        var node = Json.ToNode(fiance);
        node["forAvatarId"] = avatarId;
        return node;
    });
}
