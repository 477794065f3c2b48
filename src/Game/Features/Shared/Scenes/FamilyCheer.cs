using Marrowby.Engine;

namespace Marrowby;

/// <summary>The family cheers with the player: the head, and the oldest of the others.</summary>
public class FamilyCheer : Component
{
    [Authored("Places, the head's first.")]
    private List<UIAvatarView> cheerers = [];

    [Authored("What they do.")]
    private string act = AnimationRequest.happyTag;

    protected override void OnStarted()
    {
        if (!Game.IsReady)
        {
            return;
        }

        var family = new AvatarCollection(Game.User.Avatars.Where(static avatar => avatar is { IsBorn: true, retired: false, IsVoyaging: false }));
        family.SortBirthday(descendOrder: false);
        family.HeadToFirst();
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
}
