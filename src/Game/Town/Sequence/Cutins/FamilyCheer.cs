using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Puts members of the family into a celebration: the head first, then by age. Places that nobody fills stay empty; who isn't dressed when it
/// begins stays away, because nobody is to burst into it.
/// </summary>
public class FamilyCheer : Component
{
    private const int places = 4;

    /// <summary>Seconds for which a celebration may wait for their pictures of either size.</summary>
    private const float patience = 1;

    [Authored("Places, the head's first.")]
    private List<UIAvatarView> cheerers = [];

    [Authored("What they do.")]
    private string act = AnimationRequest.happyTag;

    [Authored("Those who are with the ship, instead of those in the town.")]
    private bool crew;

    /// <summary>
    /// Fetches their pictures, so that they come together and not one after the other. On a slow machine the small ones, which are kept on the
    /// device, do until the others are there.
    /// </summary>
    public static IEnumerator Gather(bool crew = false) => Gather([.. Family(crew).Take(places)]);

    /// <inheritdoc cref="Gather(bool)"/>
    public static IEnumerator Gather(List<AvatarModel> people)
    {
        using var dusk = UIManager.Instance.Dusk.Hold("a celebration");
        using var reason = UIManager.Instance.LockWhile(SequenceManager.Instance, UIManager.LockType.Icon);
        yield return Fetch(people, FigurePrint.Card);
        yield return Fetch(people.FindAll(static avatar => !IsDressed(avatar)), FigurePrint.Field);
    }

    protected override void OnStarted()
    {
        if (!Game.IsReady)
        {
            return;
        }

        var family = Family(crew).Where(IsDressed).Take(places).ToList();
        for (var i = 0; i < cheerers.Count; i++)
        {
            cheerers[i].Object.SetActive(i < family.Count);
            if (i < family.Count)
            {
                cheerers[i].Load(family[i]);

                // So that they don't jump in step.
                cheerers[i].AnimationRequest = new AnimationRequest(act, "", 1, i * 0.27f % 1);
            }
        }
    }

    private static IEnumerator Fetch(List<AvatarModel> family, FigurePrint print)
    {
        var here = Promises.AllDone(family.Select(avatar => AtlasManager.Instance.Fetch(avatar, print)));
        for (var latest = FrameClock.Time + patience; here.IsPending && FrameClock.Time < latest;)
        {
            yield return null;
        }
    }

    /// <summary>Has pictures of any size that suits the celebration.</summary>
    private static bool IsDressed(AvatarModel avatar) => AtlasManager.Instance.FindSmaller(avatar, FigurePrint.Page) is not null;

    private static AvatarCollection Family(bool crew)
    {
        var family = new AvatarCollection(Game.User.Avatars.Where(avatar => avatar is { IsBorn: true, retired: false } && avatar.IsVoyaging == crew));
        family.SortBirthday(descendOrder: false);
        family.HeadToFirst();
        return family;
    }
}
