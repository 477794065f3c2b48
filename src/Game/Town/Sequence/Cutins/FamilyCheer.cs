using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Puts members of the family into a celebration: the head first, then by age. Places that nobody fills stay empty.</summary>
public class FamilyCheer : Component
{
    private const int places = 4;

    /// <summary>Seconds for which a celebration may wait for them.</summary>
    private const float patience = 1;

    [Authored("Places, the head's first.")]
    private List<UIAvatarView> cheerers = [];

    [Authored("What they do.")]
    private string act = AnimationRequest.happyTag;

    /// <summary>Fetches their pictures, so that they come together and not one after the other.</summary>
    public static IEnumerator Gather()
    {
        var here = Promises.AllDone(Family().Take(places).Select(static avatar => AtlasManager.Instance.Fetch(avatar, FigurePrint.Card)));
        for (var latest = FrameClock.Time + patience; here.IsPending && FrameClock.Time < latest;)
        {
            yield return null;
        }
    }

    protected override void OnStarted()
    {
        if (!Game.IsReady)
        {
            return;
        }

        var family = Family();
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

    private static AvatarCollection Family()
    {
        var family = new AvatarCollection(Game.User.Avatars.Where(static avatar => avatar is { IsBorn: true, retired: false, IsVoyaging: false }));
        family.SortBirthday(descendOrder: false);
        family.HeadToFirst();
        return family;
    }
}
