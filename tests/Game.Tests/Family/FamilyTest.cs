using System.Text.Json.Nodes;

namespace Marrowby.Tests;

/// <summary>The whole game, with a daughter of twenty who isn't married.</summary>
public abstract class FamilyTest : TownFacilityTest
{
    private const int DaughterNumber = 5;

    protected static AvatarModel Daughter => Game.User.Avatars.Find(static avatar => avatar.id % 1000 == DaughterNumber)!;

    /// <summary>
    /// Enters the town with a daughter whose charm decides how others take her: far above 0 all like her, far below none does.
    /// </summary>
    protected void EnterWithDaughter(int charm = 100, Action<JsonNode>? change = null)
    {
        ChangeTown(town =>
        {
            town["avatars"]!.AsArray().Single(static avatar => (int)avatar!["id"]! == DaughterNumber)!["ability"]!["charm"] = charm;
            change?.Invoke(town);
        });
        EnterTown();
    }

    protected T Await<T>()
        where T : BaseUI
    {
        T? found = null;
        Player.WaitUntil(() => (found = Scenes.FindFirst<T>()) is { IsOpen: true, IsAnimating: false, Navigation: not null } && !UIManager.Instance.IsLocked, typeof(T).Name);
        return found!;
    }

    protected TResult Answer<TResult>(Promise<TResult> request)
    {
        TResult? answer = default;
        request.Done(value => answer = value);
        Player.WaitUntil(() => request.IsNotPending, "The server's answer");
        Assert.True(request.IsResolved);
        return answer!;
    }

    protected void TapText(string key) => Player.Tap(Localization.Get(key));

    /// <summary>Sees all that is celebrated or regretted, up to the end.</summary>
    protected void WatchScenes(string? picture = null)
    {
        var seen = new HashSet<BaseUI>();
        Player.WaitUntil(static () => !SequenceManager.Instance.Empty, "A scene");
        Player.WaitUntil(
            () =>
            {
                if (UIManager.Instance.RootNavigationController.TopUI is { IsAnimating: false } top and (CutinWindowBase or ButlerMessagePopup or LocationAvatarSelectTicketPanel))
                {
                    if (picture is not null && seen.Add(top))
                    {
                        Look($"{picture}-{seen.Count}", 0.9);
                    }

                    top.Close();
                }

                return SequenceManager.Instance.Empty;
            },
            "The end of the scenes",
            60);
    }

    /// <summary>Checks that the household which the player sees is the one that the server has kept.</summary>
    protected void AssertServerAgrees()
    {
        Answer(Api.AvatarApi.Proposals());
        var before = Household();
        Reload();
        Assert.Equal(before, Household());
        Assert.Empty(Complaints);

        static string Household() => string.Join(
            ' ',
            Game.User.Avatars.Where(static avatar => avatar.IsBorn).OrderBy(static avatar => avatar.id).Select(static avatar => $"{avatar.id}+{avatar.spouseId}/{avatar.ability.Charm}")
                .Append($"crystals {Game.User.Crystal} rank {Game.User.RankPoint} exp {Game.User.ExpPoint}"));
    }
}
