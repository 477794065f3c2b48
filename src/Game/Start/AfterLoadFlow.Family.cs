using System.Collections;
using R3;

namespace Marrowby;

// People who have waited for the player to come back.
public partial class AfterLoadFlow
{
    private Dictionary<int, List<FianceAvatarModel>> fianceAvatars = [];

    /// <summary>Shows the candidates whom the butler was paid to bring, for one member of the family after the other.</summary>
    private Promise<Unit> ShowFiance()
    {
        FlowProgress = Progress.Fiance;
        return Run(Flow());

        IEnumerator Flow()
        {
            foreach (var (id, fiances) in fianceAvatars)
            {
                if (Game.User.Avatars.FindByID(id) is { IsMarried: false, retired: false } avatar)
                {
                    var window = UIManager.Instance.PresentUI<ButlerBringFriendWindow>();
                    window.Initialize(avatar, fiances);
                    yield return SequenceBase.Await(done => window.OnDisappeared = done);
                }
            }
        }
    }
}
